import { boolean, integer, list, loose, present, record, text, type Infer } from '../../http/schema';

/** Tells whether the patient may request the aid now. */
export enum PuedeTramitar {
  puedeSolicitar = 0,
  noEsTitular = 1,
  solicitudYaEnviadaPeriodoActual = 2,
  plazoSolicitudesCerrado = 3,
}

/** The state of a request, and of each person in it. Any other value comes with the server's own text. */
export enum EstadosSolicitudCopago {
  Solicitada = 1,
  EnTramite = 2,
  Finalizada = 3,
}

/** A person in a request. */
export interface BeneficiarioSolicitud {
  kelnu: string;
  nombre?: string | null;
  apellido1?: string | null;
  apellido2?: string | null;
  estado: number;
  descripcionEstadoES?: string | null;
  descripcionEstadoEU?: string | null;
  /** Only on the row that the list page adds for the card holder. */
  esTitular?: boolean;
}

export const solicitudCopago = record('schemaSolicitudCopago', {
  idSolicitudRaf: text.orNull,
  estado: integer,
  fechaSolicitud: integer,
  periodo: text,
  actual: boolean,
  tieneResguardo: boolean,
  beneficiarios: loose<BeneficiarioSolicitud[] | null>(),
  descripcionEstadoES: loose<string | null>(),
  descripcionEstadoEU: loose<string | null>(),
});
export type SolicitudCopago = Infer<typeof solicitudCopago>;

export const datosSolicitudesCopago = record('schemaDatosSolicitudesCopago', {
  solicitudes: list('schemaSolicitudesCopago', solicitudCopago),
  puedeTramitar: integer,
});
export type DatosSolicitudesCopago = Infer<typeof datosSolicitudesCopago>;

/** The card holder, who makes the request for everybody. */
export const titular = record('schemaTitular', {
  nombre: text.orNull,
  apellido1: text.orNull,
  apellido2: text.orNull,
  email: text.orNull,
  telefono: text.orNull,
  domicilio: text.orNull,
  localidad: text.orNull,
  codigoPostal: text.orNull,
  nif: text.orNull,
});
export type Titular = Infer<typeof titular>;

/** A person whom a request may include. An adult signs a consent, which `idConsentimiento` identifies. */
export const beneficiario = record('schemaBeneficiario', {
  kelnu: text,
  nombre: text.orNull,
  apellido1: text.orNull,
  apellido2: text.orNull,
  domicilio: text.orNull,
  localidad: text.orNull,
  nif: text.orNull,
  fechaNacimiento: integer.orNull,
  idConsentimiento: present<string>(),
  esMayorDeEdad: boolean.optional,
});
export type Beneficiario = Infer<typeof beneficiario>;
export const beneficiarios = list('schemaBeneficiarios', beneficiario);

/** `cuenta` is an old Spanish number with 20 digits, or an IBAN. */
export const datosBancarios = record('schemaDatosBancarios', { titular: text, nifTitular: text, cuenta: text });
export type DatosBancarios = Infer<typeof datosBancarios>;

/** The data with which a new request starts. */
export const datosCopagoPaciente = record('schemaDatosCopagoPaciente', {
  datosTitular: titular,
  /** Not checked against a schema: a person with incomplete data must not stop the others from making a request. */
  beneficiarios: present<Beneficiario[]>(),
  cuentaBancaria: datosBancarios.orNull.optional,
});
export type DatosCopagoPaciente = Infer<typeof datosCopagoPaciente>;

/** A request as it is sent, after the signed consents. Each field is a text field, in this order. */
export interface DatosParaSolicitud {
  nombre: string;
  apellido1: string;
  apellido2: string;
  nif: string;
  domicilio: string;
  codigoPostal: string;
  localidad: string;
  telefono: string;
  email: string;
  titularCuenta: string;
  titularCuentaNombre: string;
  titularCuentaApellido1: string;
  titularCuentaApellido2: string;
  nifTitularCuenta: string;
  cuenta: string;
  idioma: string;
  /** The chosen `Beneficiario` records as JSON. For an adult, the record names the file of the consent. */
  beneficiarios: string;
  /** "1" up to 6000 €, "2" up to 18000 €. */
  nivelRenta: string;
}
