import { textEnfermeria, textMedicina, textTrabajadorSocial } from '@core/api/citas/cita';
import type { CentroSaludCita, InfoCitaPrevia } from '@core/api/citas/citas.records';
import type { Consultorio, Hueco, Servicio, TipoServicio } from '@core/api/citas/citas-solicitud.records';
import { AppConstants, TipoCita } from '@core/config/app-constants';
import type { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { entradaCalendario } from '../calendario/entrada-calendario';
import { nombreTipo } from './nombre-tipo.pipe';

/** Who attends: 1 medicine, 2 nursing, 3 social work. */
export interface Profesional {
  idTipo: number;
  nombre: string;
  /** Spanish, shown translated. */
  tipo: string;
}

/** An appointment that the server has just accepted, as the confirmation and the receipt tell it. */
export interface CitaReservada {
  hueco: Hueco;
  centro: CentroSaludCita;
  /** Null where the health centre itself is the place. */
  consultorio: Consultorio | null;
  email: string;
  profesional: Profesional;
  tipoServicio: TipoServicio;
  /** Null for a type that is booked without one. */
  servicio: Servicio | null;
  /** Of the centre's map, relative to the app; empty where there is none. */
  urlLocalizacion: string;
}

/** Slots of no known class are the doctor's. */
export function getDatosProfesional(
  { claseProfesional }: Hueco,
  { medico, enfermera, trabajadorSocial }: InfoCitaPrevia['profesionalesPaciente'],
): Profesional {
  const idTipo = claseProfesional || 1;
  if (idTipo === 2) return { idTipo, nombre: enfermera ?? '', tipo: textEnfermeria };
  if (idTipo === 3) return { idTipo, nombre: trabajadorSocial ?? '', tipo: textTrabajadorSocial };
  return { idTipo, nombre: medico ?? '', tipo: textMedicina };
}

/** The patient need not go there. */
export const esCitaTelefonica = ({ id }: TipoServicio) => AppConstants.citas.tipoServicioNoPresencial.some((otro) => otro === id.toUpperCase());

/**
 * Whom the patient will meet: a kind, to be translated, and a name. An agenda of another place may belong to nobody whom
 * the patient knows, and is then called by its own name.
 * @param enPapel the receipt names the professional where the screen names the agenda
 */
export function quienAtiende({ tipoServicio, consultorio, profesional }: CitaReservada, enPapel = false): { tipo: string; nombre: string } {
  if (!tipoServicio.multiAgenda || !consultorio) return profesional;
  if (!consultorio.titular) return { tipo: t('Agenda'), nombre: consultorio.agenda ?? '' };
  return enPapel ? profesional : { tipo: profesional.tipo, nombre: consultorio.agenda || profesional.nombre };
}

export const dondeEs = ({ consultorio, centro }: CitaReservada) => consultorio?.consultorio || centro.descripcion;

/** "Type: service", in the language of the moment. */
export const tipoDeCita = ({ tipoServicio, servicio }: CitaReservada, i18n: I18nService) =>
  [nombreTipo(tipoServicio, i18n), i18n.traducir(servicio?.descripcion ?? '')].filter(Boolean).join(': ');

export const entradaReservada = (cita: CitaReservada) =>
  entradaCalendario({
    tipo: TipoCita.vantea,
    idCita: cita.hueco.identificador,
    fecha: cita.hueco.fechaHora,
    medPres: cita.servicio?.descripcion || cita.tipoServicio.descripcion,
    presencial: !esCitaTelefonica(cita.tipoServicio),
    centro: dondeEs(cita),
    descEsp: '',
  });

/** How the place is called: a test after an outbreak is made in a "centro" of any kind. */
export function tituloLugar({ consultorio }: CitaReservada, citacionPCR: boolean): string {
  if (citacionPCR) return t('Centro:');
  return consultorio ? t('Consultorio:') : t('Centro de salud:');
}
