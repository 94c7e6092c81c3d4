import type { Idioma } from '../../texts/i18n.service';

/** Something that went wrong for a patient, in their words. */
export class Incidencia {
  nombre = '';
  apellido1 = '';
  apellido2 = '';
  correo = '';
  telefono = '';
  domicilio = '';
  localidad = '';
  codigoPostal = '';
  descripcion = '';
  idioma: Idioma = 'es';
}

export enum TipoPeticion {
  SinSeleccionar = -1,
  SolicitudClinica = 0,
  SolicitudOtra = 1,
  Agradecimiento = 2,
  Sugerencia = 3,
  Reclamacion = 4,
  SolicitudInformacion = 11,
}

/** A request, thanks, a suggestion or a complaint about a centre. Its fields travel beside the files of an upload. */
export class PeticionReclamacion extends Incidencia {
  tipo: TipoPeticion | null = null;
  /** A main centre of `MasterService`. */
  centro = '';
  /** Which of the university hospital's centres, or which health centre; empty for other main centres. */
  centroSecundario: string | number = '';
}
