import { list, record, text, textOrInteger, type Infer } from '../../http/schema';

export const localidad = record('schemaDireccionLocalidad', {
  id: textOrInteger,
  nombre: text,
  /** The name that is shown and stored, because two municipalities may have a place with the same name. */
  nombreConMunicipio: text,
});
export const localidades = list('schemaDireccionLocalidades', localidad);
export type Localidad = Infer<typeof localidad>;

export const calle = record('schemaDireccionCalle', { id: textOrInteger, nombre: text, localidad });
export const calles = list('schemaDireccionCalles', calle);
export type Calle = Infer<typeof calle>;

export const centroAP = record('schemaCentroAP', { id: textOrInteger, nombre: text });
export const centrosAP = list('schemaCentrosAP', centroAP);
export type CentroAP = Infer<typeof centroAP>;

/** The packaged file of frequently asked questions, as the parser reads it. */
export interface Faqs {
  FAQS: { Grupo: GrupoFaqs[] };
}

export interface GrupoFaqs {
  id: number;
  TituloEs: string;
  TituloEu: string;
  /** A group with only one question has no list. */
  Pregunta: PreguntaFaqs | PreguntaFaqs[];
}

export interface PreguntaFaqs {
  TituloEs: string;
  TituloEu: string;
  /** Plain text or HTML. */
  RespuestaEs: string;
  RespuestaEu: string;
  /** "creacionUsuario" or "usuarioDesactivado": the address `#/faq?creacionUsuario=true` opens this question. */
  Ayuda?: string;
  /** Patients who signed in with this credential do not see the question. */
  ExcluyeCredencial?: number;
  /** 1 means that the phone app does not show the question. */
  ExcluyeApp?: number;
}
