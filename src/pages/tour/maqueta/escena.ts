import type { Idioma } from '@core/texts/i18n.service';
import type { Caja } from '../guia/colocar';

/** A picture from `images/tour`, and its place in the page. */
export interface Foto extends Caja {
  fichero: string;
  /** The step whose card points at this picture. */
  paso?: number;
}

/** A page of the app as still pictures, with the sizes that it had when they were taken. */
export interface Escena {
  /** The first and the last step in which the scene is visible. */
  pasos: [number, number];
  ancho: number;
  alto: number;
  /** The picture of the parts around the other pictures. */
  fondo?: string;
  fotos: Foto[];
}

/** The header, the home page and the other pages: for a wide window, and for narrower windows if they have their own. */
export type Escenas = Record<Idioma, Escena[]> & Partial<Record<string, Escena[]>>;
