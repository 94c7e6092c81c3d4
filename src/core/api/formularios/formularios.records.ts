import type { Idioma } from '../../texts/i18n.service';

/** A problem with the app, in the patient's words. */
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

/** A request, thanks, a suggestion or a complaint about a centre. Its fields are sent together with the files of an upload. */
export class PeticionReclamacion extends Incidencia {
  tipo: TipoPeticion | null = null;
  /** A main centre of `MasterService`. */
  centro = '';
  /** A centre of the university hospital, or a health centre. Empty for other main centres. */
  centroSecundario: string | number = '';
}
