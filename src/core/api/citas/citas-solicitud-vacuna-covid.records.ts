import type { Hueco } from './citas-solicitud.records';

/** A time band of one day in an agenda. */
export interface FranjaVacunaCovid {
  fecha: number;
  horaInicio: number;
  horaFin: number;
  codigoActo: string;
  codigoAgenda: string;
  codigoCentro: string;
  tipoVacuna?: string;
  agenda: string;
  emplazamiento?: string;
  localidad?: string;
  avisoCriteriosClinicosNumeroDosisEs?: string;
  avisoCriteriosClinicosNumeroDosisEu?: string;
  /** The band of the second dose, if there is one. */
  agendaEspejo?: FranjaVacunaCovid | null;
}

/** A vaccination place with its bands. */
export interface AgendaVacunaCovid {
  localidad: string;
  emplazamiento: string;
  dias?: FranjaVacunaCovid[];
}

/** Whether, where and when the patient can be vaccinated. The server leaves out what does not apply. */
export interface InfoCitaVacunaCovid {
  puedeCitar?: boolean;
  mensajeNoPuedeCitarEs?: string;
  mensajeNoPuedeCitarEu?: string;
  mensajeInicioEs?: string;
  mensajeInicioEu?: string;
  avisoCriterioClinicosMargenDosisEs?: string;
  avisoCriterioClinicosMargenDosisEu?: string;
  /** Several numbers are separated by commas. */
  telefono?: string;
  tiposVacunas?: string[];
  /** The vaccine for which the patient must consent. */
  vacunaMostrarConsentimiento?: string;
  mensajeConsentimientoEs?: string;
  mensajeConsentimientoEu?: string;
  mensajeVacunaRecomendadaEs?: string;
  mensajeVacunaRecomendadaEu?: string;
  esMenor?: boolean;
  dosisRefuerzo?: boolean;
  agendas?: AgendaVacunaCovid[];
}

/** One dose, or two linked doses. The second dose is in the `…Espejo` fields. */
export interface CitaVacunaCovid {
  emplazamiento: string;
  localidad: string;
  hueco: Hueco;
  agenda: FranjaVacunaCovid;
  huecoEspejo: Hueco | null;
  agendaEspejo: FranjaVacunaCovid | null;
}

export interface DatosCorreoCitaVacunaCovid {
  email: string;
  agenda: string;
  fechaHora: number;
  tipoVacuna: string;
  lugar: string;
  emplazamiento: string;
  mensajeAdicional: string;
  agendaEspejo: string | null;
  fechaHoraEspejo: number | null;
  tipoVacunaEspejo: string | null;
  lugarEspejo: string | null;
  emplazamientoEspejo: string | null;
}
