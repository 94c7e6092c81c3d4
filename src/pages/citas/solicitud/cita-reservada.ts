import { textEnfermeria, textMedicina, textTrabajadorSocial } from '@core/api/citas/cita';
import type { CentroSaludCita, InfoCitaPrevia } from '@core/api/citas/citas.records';
import type { Consultorio, Hueco, Servicio, TipoServicio } from '@core/api/citas/citas-solicitud.records';
import { AppConstants, TipoCita } from '@core/config/app-constants';
import type { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { entradaCalendario } from '../calendario/cita-en-calendario';
import { nombreTipo } from './nombre-tipo.pipe';

/** The professional. `idTipo` is 1 for medicine, 2 for nursing, 3 for social work. */
export interface Profesional {
  idTipo: number;
  nombre: string;
  /** In Spanish, and shown translated. */
  tipo: string;
}

/** An appointment that the server has just accepted. The confirmation and the receipt show it. */
export interface CitaReservada {
  hueco: Hueco;
  centro: CentroSaludCita;
  /** Null when the appointment is in the health centre itself. */
  consultorio: Consultorio | null;
  email: string;
  profesional: Profesional;
  tipoServicio: TipoServicio;
  /** Null for a type that is booked without a service. */
  servicio: Servicio | null;
  /** The address of the centre's map, relative to the app; empty when there is none. */
  urlLocalizacion: string;
}

/** The professional of a slot. A slot without a class belongs to the doctor. */
export function getDatosProfesional(
  { claseProfesional }: Hueco,
  { medico, enfermera, trabajadorSocial }: InfoCitaPrevia['profesionalesPaciente'],
): Profesional {
  const idTipo = claseProfesional || 1;
  if (idTipo === 2) return { idTipo, nombre: enfermera ?? '', tipo: textEnfermeria };
  if (idTipo === 3) return { idTipo, nombre: trabajadorSocial ?? '', tipo: textTrabajadorSocial };
  return { idTipo, nombre: medico ?? '', tipo: textMedicina };
}

/** True when the patient does not have to go there. */
export const esCitaTelefonica = ({ id }: TipoServicio) => AppConstants.citas.tipoServicioNoPresencial.some((otro) => otro === id.toUpperCase());

/**
 * The person whom the patient will meet: a kind, still to be translated, and a name. In another place, the patient may not
 * know the person behind the agenda. The agenda's own name is then shown there.
 * @param enPapel true for the receipt, which names the professional where the screen names the agenda
 */
export function quienAtiende({ tipoServicio, consultorio, profesional }: CitaReservada, enPapel = false): { tipo: string; nombre: string } {
  if (!tipoServicio.multiAgenda || !consultorio) return profesional;
  if (!consultorio.titular) return { tipo: t('Agenda'), nombre: consultorio.agenda ?? '' };
  return enPapel ? profesional : { tipo: profesional.tipo, nombre: consultorio.agenda || profesional.nombre };
}

export const dondeEs = ({ consultorio, centro }: CitaReservada) => consultorio?.consultorio || centro.descripcion;

/** "Type: service", in the current language. */
export const tipoDeCita = ({ tipoServicio, servicio }: CitaReservada, i18n: I18nService) =>
  [nombreTipo(tipoServicio, i18n), i18n.translate(servicio?.descripcion ?? '')].filter(Boolean).join(': ');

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

/** The name for the kind of place. A test after an outbreak may take place in any kind of centre. */
export function tituloLugar({ consultorio }: CitaReservada, citacionPCR: boolean): string {
  if (citacionPCR) return t('Centro:');
  return consultorio ? t('Consultorio:') : t('Centro de salud:');
}
