/*
 * Handles a patient's appointments: lists them, cancels, confirms or rejects them, and makes the
 * letters and proofs about them. Everything starts from citasDe, whose lists vantea and hci hold
 * the coming appointments and whose two Anteriores lists hold the past ones. Changes replace a
 * whole list on that shared object, so the lists and counts asked for later follow them. Booking
 * and the vaccine operations are spread in from their own modules.
 */
import { abierta, Documento, exigir, Refusal, type Call, type Service } from '../world/call';
import { citasDe } from '../citacion/citas';
import { informacionBasica } from '../citacion/informacion';
import { mapa } from '../citacion/mapa';
import { reserva } from '../citacion/reserva';
import { vacunaCovid } from '../citacion/vacuna-covid';
import { informe } from '../documentos/informe';

const POR_PAGINA = 12;

/** Cancels the appointments that it finds. Returns 0 when all of them were there and could be cancelled. */
function cancelar({ paciente }: Call, ...ids: string[]): number {
  // All or nothing: if one id is missing or its appointment can't be cancelled, the counts differ
  // and the list stays as it was. The ids must be distinct, since one appointment matched by two
  // equal ids also gives 1.
  const citas = citasDe(paciente);
  const anulables = citas.vantea.filter(({ idCita, cancelable }) => cancelable && ids.includes(idCita!));
  if (anulables.length !== ids.length) return 1;
  citas.vantea = citas.vantea.filter((cita) => !anulables.includes(cita));
  return 0;
}

/** The proof of attendance. An unknown appointment has none. */
function justificante(call: Call) {
  // Primary and specialist care share this function, so both past lists are searched. A coming
  // appointment isn't in them and is refused.
  const { vanteaAnteriores, hciAnteriores } = citasDe(call.paciente);
  return carta(call, ['Justificante de asistencia', 'Bertaratze-agiria'], [...vanteaAnteriores, ...hciAnteriores]);
}

/** A letter about one of these appointments. */
function carta(call: Call, [es, eu]: [string, string], citas: readonly { idCita: string | null; fechaHora: number }[]) {
  const cita = citas.find(({ idCita }) => idCita === call.query.get('idCita'));
  if (!cita) throw new Refusal(500, 'Cita desconocida');
  // The fixed time zone keeps the printed hour right wherever the server runs.
  const fecha = new Date(cita.fechaHora).toLocaleString('es-ES', { timeZone: 'Europe/Madrid', dateStyle: 'long', timeStyle: 'short' });
  return informe(call, call.query.get('language') === 'eu' ? eu : es, [fecha]);
}

/**
 * The fields that both kinds of proof need to be sent by mail. Primary care asks for codigoCentro
 * on top of them.
 */
const correo = ({ body }: Call) => exigir(body?.datosCorreo, 'correo', 'idCita', 'fechaCita', 'profesional', 'centro', 'idioma');

export const citacionService: Service = {
  ...reserva,
  ...vacunaCovid,

  getCitasVanteaPaciente: ({ paciente }) => citasDe(paciente).vantea,
  getCitasHCIPaciente: ({ paciente }) => citasDe(paciente).hci,
  getNumeroCitasPaciente: ({ paciente }) => citasDe(paciente).vantea.length + citasDe(paciente).hci.length,

  getCitasVanteaPacienteAnteriores: ({ paciente }) => citasDe(paciente).vanteaAnteriores,
  getCitasHCIPacienteAnteriores: ({ paciente }) => citasDe(paciente).hciAnteriores,

  /** Begins with the latest. The next page begins where this one ends. */
  getCitasVanteaPacienteAnterioresPolling: ({ paciente, query }) => {
    // The first request has no fechaDesde, and Infinity lets every date through.
    const desde = Number(query.get('fechaDesde') ?? Infinity);
    // Strictly earlier, because fechaDesde is the date of the last appointment already sent, which
    // would otherwise come twice.
    const quedan = citasDe(paciente).vanteaAnteriores.filter(({ fechaHora }) => fechaHora < desde);
    const citas = quedan.slice(0, POR_PAGINA);
    // Thirty past appointments come as 12, 12 and 6. When exactly 12 are left the answer is null,
    // so no empty page follows.
    return { citas, nextFechaDesde: quedan.length > POR_PAGINA ? citas.at(-1)!.fechaHora : null };
  },

  setCancelarCitaVanteaPaciente: (call) => {
    exigir(call.body, 'codigoCentro', 'identificador');
    return cancelar(call, call.body.identificador);
  },

  setCancelarCitaVanteaVacunaCovid: (call) => {
    exigir(call.body, 'codigoCentro', 'codigoCentroEspejo', 'identificador', 'identificadorEspejo', 'idioma');
    // Both appointments go together or neither does.
    return cancelar(call, call.body.identificador, call.body.identificadorEspejo);
  },

  setAceptarRechazarCitaPteConfirmar: ({ paciente, body }) => {
    exigir(body?.datosCita, 'datosCorreo', 'idCita', 'aceptar', 'solicitarNueva', 'observacionesRechazo');
    const { idCita, aceptar } = body.datosCita;
    const citas = citasDe(paciente);
    // An appointment can be answered once: accepting clears the flag and rejecting removes it, so
    // a second answer ends in the refusal below.
    const cita = citas.hci.find((c) => c.idCita === idCita && c.citaPendienteConfirmar);
    if (!cita) throw new Refusal(500, 'La cita ya no está pendiente');
    // Accepting puts a changed copy in the same place, which keeps the order of the list.
    citas.hci = aceptar
      ? citas.hci.map((c) => (c === cita ? { ...c, citaPendienteConfirmar: false, estado: 'Citado' } : c))
      : citas.hci.filter((c) => c !== cita);
    return null;
  },

  getInformacionBasicaCitacion: ({ paciente }) => informacionBasica(paciente),

  getInfoSoporteCitacion: () => ({
    videoconsultas: {
      email: 'videoconsultas@salud-orvania.example',
      telefono: '900000103',
      textoEs: 'De lunes a viernes, de 8:00 a 20:00',
      textoEu: 'Astelehenetik ostiralera, 8:00etatik 20:00etara',
    },
  }),

  setEnviarCorreoJustificanteCitaAP: (call) => {
    exigir(call.body?.datosCorreo, 'codigoCentro');
    correo(call);
  },
  setEnviarCorreoJustificanteCitaAE: correo,
  getJustificanteCitaAP: justificante,
  getJustificanteCitaAE: justificante,

  getDocumentoCartaCitacion: (call) => {
    // An appointment without a letter is left out here, so asking for its letter is refused like
    // an unknown id.
    const conCarta = citasDe(call.paciente).hci.filter(({ cartaCitacion }) => cartaCitacion);
    return carta(call, ['Carta de citación', 'Hitzordu-gutuna'], conCarta);
  },

  justificarAusencia: ({ form, body }) => {
    exigir(body, 'cita', 'descripcion', 'causa', 'correo', 'solicitarNueva', 'idioma');
    // A request that came without a form counts as one without files.
    if (!form?.files.length) throw new Refusal(409, 'Conflicto', { detail: 'Debes adjuntar al menos un documento.' });
    return null;
  },

  /** The address is relative to the app's own. A centre without a code has no map. */
  getUrlLocalizacionCentro: ({ query }) => {
    const codigo = query.get('codCentro');
    // Leads to the mapa operation below, which reads the same centro and language.
    return codigo ? `ServiciosREST/CitacionService.svc/mapa?centro=${codigo}&language=${query.get('language')}` : '';
  },

  /** A page for a frame, and a frame sends no token. */
  mapa: abierta(({ query }) => new Documento(mapa(query.get('centro') ?? '', query.get('language') === 'eu'), 'text/html')),
};
