import { TipoCita } from '../../config/app-constants';
import { translationMarker } from '../../texts/translation-marker';
import { ModalidadCita, type CitaHCI, type CitaVantea } from './citas.records';

/** An appointment as every page shows it, from either system. A text that the system lacks is empty. */
export interface Cita {
  /** Instant in milliseconds. */
  fecha: number;
  /** The service or the procedure. In Spanish, and shown translated, like `categoria` and `modalidad`. */
  medPres: string;
  nombreMedico: string;
  centro: string;
  descEsp: string;
  cancelable: boolean;
  codigoCentro: string;
  idCita: string;
  categoria: string;
  presencial: boolean;
  consultorio: string | null;
  codigoConsultorio: string | null;
  /** True when there is a letter to download. */
  cartaCitacion: boolean;
  tipo: TipoCita;
  descCompleta: string;
  modalidad: string;
  idCitaVideollamada: string;
  idProductoVideollamada: string | null;
  /** True when the patient can join the video consultation now. */
  videollamadaActiva: boolean;
  telefono: string;
  idServicio: string;
  telefonoTooltip: string;
  noMostrarHora: boolean | null;
  /** True when there is a proof of attendance. */
  mostrarJustificante: boolean;
  /** True when a representative is looking. With `Allowed` they may take part in the video consultation, and with `Checked` they do. */
  videollamadaRepresentanteActivo: boolean;
  videollamadaRepresentacionChecked: boolean;
  videollamadaRepresentacionAllowed: boolean;
  citaPendienteConfirmar: boolean;
}

export const textEnfermeria = translationMarker('Enfermería');
export const textMedicina = translationMarker('Medicina');
export const textTrabajadorSocial = translationMarker('Trabajador Social');

const CATEGORIAS: Readonly<Record<string, string>> = {
  enfermera: textEnfermeria,
  médico: textMedicina,
  'trabajador social': textTrabajadorSocial,
};

/** @param porRepresentante true when a representative of the patient is looking */
export function citaDeVantea(cita: CitaVantea, porRepresentante: boolean): Cita {
  const esVideo = cita.esVideollamada === true || cita.actoVantea === 'VID';
  const presencial = cita.esPresencial === true;
  const medPres = cita.descripcionServicio ?? '';
  const centro = cita.consultorio || (cita.nombreCentro ?? '');
  return {
    fecha: cita.fechaHora,
    medPres,
    nombreMedico: cita.nombreMedico ?? '',
    centro,
    descEsp: '',
    cancelable: cita.cancelable,
    codigoCentro: cita.codigoCentro ?? '',
    idCita: cita.idCita ?? '',
    categoria: CATEGORIAS[cita.descripcionProfesional?.toLowerCase() ?? ''] ?? textMedicina,
    presencial,
    consultorio: cita.consultorio ?? null,
    codigoConsultorio: cita.codigoConsultorio ?? null,
    cartaCitacion: false,
    tipo: TipoCita.vantea,
    descCompleta: descripcionCompleta(medPres, centro),
    modalidad: esVideo ? ModalidadCita.videoconsulta : '',
    idCitaVideollamada: cita.idCitaVideollamada ?? '',
    telefono: cita.telefono ?? '',
    idServicio: cita.idServicio ?? '',
    telefonoTooltip: cita.telefonoTooltip ?? '',
    noMostrarHora: esVideo ? false : (cita.noMostrarHora ?? !presencial),
    mostrarJustificante:
      cita.tieneJustificante === undefined ? presencial && cita.acudio === true : cita.tieneJustificante && (presencial || esVideo),
    citaPendienteConfirmar: false,
    ...videollamada(cita, esVideo && porRepresentante),
  };
}

/** @param porRepresentante true when a representative of the patient is looking */
export function citaDeHCI(cita: CitaHCI, porRepresentante: boolean): Cita {
  const esVideo = cita.esVideollamada === true;
  const modalidad = esVideo ? ModalidadCita.videoconsulta : (cita.modalidad ?? '');
  const aDistancia: readonly string[] = [ModalidadCita.videoconsulta, ModalidadCita.telefonica];
  const medPres = cita.prestacion ?? '';
  const centro = cita.centroTis ?? '';
  const descEsp = cita.especialidad ?? '';
  return {
    fecha: cita.fechaHora,
    medPres,
    nombreMedico: cita.agendaExterna ?? '',
    centro,
    descEsp,
    cancelable: cita.cancelable === true,
    codigoCentro: cita.codCentroZEDRA ?? '',
    idCita: cita.idCita ?? '',
    categoria: textMedicina,
    presencial: !aDistancia.includes(modalidad),
    consultorio: null,
    codigoConsultorio: null,
    cartaCitacion: cita.cartaCitacion,
    tipo: TipoCita.hci,
    descCompleta: descripcionCompleta(medPres, centro, descEsp),
    modalidad,
    idCitaVideollamada: cita.idCitaVideollamada || (cita.idCita ?? ''),
    telefono: '',
    idServicio: '',
    telefonoTooltip: '',
    noMostrarHora: null,
    mostrarJustificante: modalidad !== ModalidadCita.telefonica && cita.acudio === true,
    citaPendienteConfirmar: cita.citaPendienteConfirmar === true,
    ...videollamada(cita, esVideo && porRepresentante),
  };
}

export const descripcionCompleta = (medPres: string, centro: string, descEsp = '') =>
  (medPres && `${medPres}, `) + centro + (descEsp && ` - ${descEsp}`);

const videollamada = (cita: CitaVantea | CitaHCI, videollamadaRepresentanteActivo: boolean) => ({
  idProductoVideollamada: cita.idProductoVideollamada ?? null,
  videollamadaActiva: cita.videollamadaActiva === true,
  videollamadaRepresentanteActivo,
  videollamadaRepresentacionChecked: cita.videollamadaRepresentacionChecked ?? false,
  videollamadaRepresentacionAllowed: cita.videollamadaRepresentacionAllowed ?? false,
});
