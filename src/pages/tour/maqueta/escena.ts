import type { Idioma } from '@core/texts/i18n.service';
import type { Caja } from '../guia/colocar';

/** A picture of `images/tour`, and where it lies in its page. */
export interface Foto extends Caja {
  fichero: string;
  /** The step whose card points at it. */
  paso?: number;
}

/** A page of the app in still pictures, with the measures that it had when they were taken. */
export interface Escena {
  /** The first and the last step during which it is seen. */
  pasos: [number, number];
  ancho: number;
  alto: number;
  /** The picture of what lies around the others. */
  fondo?: string;
  fotos: Foto[];
}

/** The header, the home page and the other pages: of a wide window, and of narrower ones as far as they have their own. */
export type Escenas = Record<Idioma, Escena[]> & Partial<Record<string, Escena[]>>;
