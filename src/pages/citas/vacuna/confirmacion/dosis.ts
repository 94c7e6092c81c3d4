/*
 * Reshapes a booked vaccine for its different outlets. The server's booking keeps the second dose
 * in separate "espejo" fields, and dosisDe flattens that into a list of one or two doses, which
 * entradasDe turns into calendar entries. The e-mail takes another path: datosCorreo keeps the
 * paired fields and adds the translated advice.
 */
import type { CitaVacunaCovid, DatosCorreoCitaVacunaCovid, InfoCitaVacunaCovid } from '@core/api/citas/citas-solicitud-vacuna-covid.records';
import type { EntradaCalendario } from '@core/device/calendario/entrada-calendario';
import type { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { TITULOS_DOSIS } from '../../calendario/cita-en-calendario';
import { nombreLugar } from '../agendas';
import { textoAdicional, textoTfnoCancelable } from '../textos';

/**
 * Stays in Spanish here and is translated only in datosCorreo, where the language service is
 * available.
 */
const textoInfo = t('RECUERDA: Tienes que llevar tu DNI o documento de identificación y Tarjeta Sanitaria, si dispones de ella.');
const textoMenores = t(
  'ATENCIÓN: Al ser menor de 16 años, debes acudir acompañado/a de tu padre/madre/tutor legal o en su defecto llevar el consentimiento informado firmado por ellos.',
);
/** The e-mail's template starts a new paragraph at this mark. */
const SEPARADOR = '<span class="break-space"></span>';

/** A booked dose, for the screen, the paper and the calendar. */
interface Dosis {
  id: string;
  /** In Spanish, shown translated. A single dose has no title. */
  titulo: string;
  fechaHora: number;
  /**
   * The result of nombreLugar: "Sala" stays "Sala", but becomes "Sala (Norte)" if the agendas also
   * list a "Sala" in a town other than Norte.
   */
  lugar: string;
  tipoVacuna?: string;
  agenda: string;
}

/**
 * The first dose always comes first, and entradasDe relies on that order.
 */
export function dosisDe(
  { hueco, agenda, emplazamiento, localidad, huecoEspejo, agendaEspejo }: CitaVacunaCovid,
  { agendas }: InfoCitaVacunaCovid,
): Dosis[] {
  // The place of the first dose is on the booking itself, whereas the second dose carries its own
  // inside agendaEspejo.
  const primera = {
    id: hueco.identificador,
    fechaHora: hueco.fechaHora,
    lugar: nombreLugar({ emplazamiento, localidad }, agendas),
    tipoVacuna: agenda.tipoVacuna,
    agenda: agenda.agenda,
  };
  // A second dose needs both its slot and its agenda. If either is missing, the booking counts as
  // a single dose and gets an empty title.
  if (!huecoEspejo || !agendaEspejo) return [{ ...primera, titulo: '' }];
  return [
    { ...primera, titulo: t('Primera dosis') },
    {
      id: huecoEspejo.identificador,
      titulo: t('Segunda dosis'),
      fechaHora: huecoEspejo.fechaHora,
      lugar: nombreLugar(agendaEspejo, agendas),
      tipoVacuna: agendaEspejo.tipoVacuna,
      agenda: agendaEspejo.agenda,
    },
  ];
}

/**
 * Titles are matched by position and not taken from titulo, which is empty for a single dose. That
 * dose therefore gets the first entry of TITULOS_DOSIS.
 */
export const entradasDe = (cita: CitaVacunaCovid, info: InfoCitaVacunaCovid): EntradaCalendario[] =>
  dosisDe(cita, info).map(({ id, agenda, lugar, fechaHora }, i) => ({ id, titulo: TITULOS_DOSIS[i], notas: agenda, lugar, instante: fechaHora }));

/**
 * Here lugar is the town and emplazamiento the hall, unlike the combined name in Dosis. Without a
 * second dose, the five "Espejo" fields are sent as null.
 */
export function datosCorreo(
  email: string,
  { hueco, agenda, localidad, emplazamiento, huecoEspejo, agendaEspejo }: CitaVacunaCovid,
  { dosisRefuerzo, esMenor }: InfoCitaVacunaCovid,
  i18n: I18nService,
): DatosCorreoCitaVacunaCovid {
  // Each inner array is one paragraph, its sentences joined by a space. An adult gets two
  // paragraphs with one separator between them, a minor three with two.
  const parrafos = [[textoAdicional, textoTfnoCancelable], [textoInfo], ...(esMenor ? [[textoMenores]] : [])];
  return {
    email,
    agenda: agenda.agenda,
    fechaHora: hueco.fechaHora,
    // The name of the vaccine is Spanish in both languages, and so are the words after it.
    tipoVacuna: (agenda.tipoVacuna ?? '') + (dosisRefuerzo ? ' (dosis de refuerzo)' : ''),
    lugar: localidad,
    emplazamiento,
    mensajeAdicional: parrafos.map((frases) => frases.map((frase) => i18n.instant(frase)).join(' ')).join(SEPARADOR),
    agendaEspejo: agendaEspejo?.agenda ?? null,
    fechaHoraEspejo: huecoEspejo?.fechaHora ?? null,
    tipoVacunaEspejo: agendaEspejo?.tipoVacuna ?? null,
    lugarEspejo: agendaEspejo?.localidad ?? null,
    emplazamientoEspejo: agendaEspejo?.emplazamiento ?? null,
  };
}
