import type { MiImagen } from '@core/api/documentos/propuestas-imagen.records';
import { EstadoInforme, type MiInforme } from '@core/api/salud/informes.records';

export enum TipoDocumentacion {
  Informe = 1,
  Imagen = 2,
}

/** A report or photographs that the patient has sent. */
export interface ElementoDocumentacion {
  tipo: TipoDocumentacion;
  id: string | null;
  titulo: string | null;
  fecha: number;
  centro: string | null;
  estado: EstadoInforme;
  /** The kind of report or image: an `id` of `TipoMisInformes`, or a `codigo` of `TipoImagen`. */
  clase: number;
}

/** A document without an identifier cannot be opened. */
const estadoDe = (id: string | null, estado = EstadoInforme.Disponible) => (id?.trim() ? estado : EstadoInforme.NoDisponible);

export const deInforme = ({ idInforme, titulo, fecha, centro, estadoInforme, tipoInformeDigitalizado }: MiInforme): ElementoDocumentacion => ({
  tipo: TipoDocumentacion.Informe,
  id: idInforme,
  titulo,
  fecha,
  centro,
  estado: estadoDe(idInforme, estadoInforme),
  clase: tipoInformeDigitalizado,
});

/** The list shows photographs with the day on which they arrived. */
export const deImagen = ({ idImagen, titulo, fechaRecibido, centro, tipoImagen }: MiImagen): ElementoDocumentacion => ({
  tipo: TipoDocumentacion.Imagen,
  id: idImagen,
  titulo,
  fecha: fechaRecibido,
  centro,
  estado: estadoDe(idImagen),
  clase: tipoImagen,
});
