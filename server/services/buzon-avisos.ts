/*
 * Keeps a mailbox of notifications for each patient and answers the questions about it: those of
 * today, a page of one kind, a count, and the marking as read. Texts are taken in turn from a
 * fixed table to fill the list that buzon holds. Reads filter that list, and marking writes into
 * its objects, so a later count sees the change as long as estado hands out the same list.
 */
import { TipoNotificacionBuzon, type Notificacion } from '@core/api/notificaciones/notificaciones.records';
import { estado, exigir, type Call, type Service } from '../world/call';
import { MALICIA } from '../paciente/muestra';
import { dia } from '../world/tiempo';

const { Todas, Monitorizacion, Informes, Copago, DocImg, Volantes, IncapTemp } = TipoNotificacionBuzon;

/** What the service writes to its patients: kind, alarm, Spanish, Basque. The last one has no Basque. */
const TEXTOS: readonly [TipoNotificacionBuzon, number, string, string?][] = [
  [
    Monitorizacion,
    3,
    'Tu tensión de hoy es muy alta: 172/104. Siéntate, descansa y repite la medida en 15 minutos. Si la segunda también pasa de 160/100, <b>llama a tu centro de salud</b>.',
    'Gaurko tentsioa oso altua da: 172/104. Eseri, hartu atsedena eta errepikatu neurketa 15 minutu barru. Bigarrena ere 160/100 baino altuagoa bada, <b>deitu zure osasun-zentrora</b>.',
  ],
  [Informes, 0, 'Tienes un informe nuevo de Cardiología.', 'Kardiologiako txosten berri bat duzu.'],
  [Monitorizacion, 2, 'Tu glucemia está algo por encima de lo habitual.', 'Zure gluzemia ohikoa baino zertxobait altuagoa da.'],
  [Copago, 0, 'Tu solicitud de ayuda para el pago de medicamentos se ha aceptado.', 'Sendagaiak ordaintzeko laguntza-eskaera onartu da.'],
  [DocImg, 0, 'Hemos recibido las imágenes que enviaste.', 'Bidali zenituen irudiak jaso ditugu.'],
  [Volantes, 0, 'Tienes un volante nuevo.', 'Bolante berri bat duzu.'],
  [IncapTemp, 0, 'Ya puedes descargar tu parte de confirmación.', 'Berrespen-partea deskarga dezakezu.'],
  [Monitorizacion, 0, 'Tu peso está dentro de lo previsto.'],
];

/** Notifications, the latest first: some of today, then one a day. */
const notificaciones = (cuantas: number, deHoy: number, desde = 0): Notificacion[] =>
  Array.from({ length: cuantas }, (_, i) => {
    // Starts at desde and goes round the table when it runs out. A text without Basque gets null
    // there, not undefined.
    const [tipo, tipoAlarma, es, eu = null] = TEXTOS[(desde + i) % TEXTOS.length];
    // Those of today are ten minutes apart but never earlier than dia(0), or just after midnight
    // some would drop out of getNotificacionesPacienteHoy. The rest go back a day each: with deHoy
    // 3, index 3 is yesterday and index 4 the day before.
    const created = i < deHoy ? Math.max(dia(0), Date.now() - i * 600_000) : dia(deHoy - 1 - i, 9, 5 * (i % 12));
    return { id: 1000 + cuantas - i, tipo, texto: { es, eu }, leido: i < 3 ? 0 : 1, created, tipoAlarma };
  });

const buzon = estado(({ id }): { notificaciones: Notificacion[] } => {
  // How many in all, and how many of them are of today. Anyone not named gets 7 and 3.
  const cuantas: Readonly<Record<string, [number, number]>> = { completa: [20, 8], vacia: [0, 0], pocas: [0, 0], leo: [1, 0], mia: [1, 1] };
  const lista = notificaciones(...(cuantas[id] ?? [7, 3]), id === 'leo' ? 1 : 0);
  return { notificaciones: id === 'hostil' ? lista.map((n) => ({ ...n, texto: { es: MALICIA, eu: MALICIA } })) : lista };
});

/**
 * The kind must be in the query: without it nothing matches, not even as Todas.
 */
const deTipo = ({ paciente, query }: Call) =>
  buzon(paciente).notificaciones.filter(({ tipo }) => query.get('tipo') === Todas || tipo === query.get('tipo'));

/**
 * The stored list runs from latest to oldest. Where an answer needs the opposite order, filter has
 * already made a new array, so reverse leaves the stored one alone.
 */
export const buzonAvisosService: Service = {
  /** The latest notification comes last. */
  getNotificacionesPacienteHoy: ({ paciente }) => ({
    notificaciones: buzon(paciente)
      .notificaciones.filter(({ created }) => created >= dia(0))
      .reverse(),
  }),

  getNotificacionesPaciente: (call) => {
    const start = Number(call.query.get('start'));
    // With 7 notifications, start 5 and number 5 give the last two.
    return { notificaciones: deTipo(call).slice(start, start + Number(call.query.get('number'))) };
  },

  getNumeroNotificacionesPaciente: (call) => deTipo(call).filter(({ leido }) => call.query.get('noleidas') !== '1' || !leido).length,

  /** An empty list of ids means all. */
  modificarNotificacionesLeidasPaciente: ({ paciente, body }) => {
    exigir(body?.idsNotif, 'ids', 'leido');
    const { ids, leido } = body.idsNotif;
    for (const notificacion of buzon(paciente).notificaciones) {
      if (!ids.length || ids.includes(notificacion.id)) notificacion.leido = leido ? 1 : 0;
    }
  },
};
