import { isDeepStrictEqual } from 'node:util';
import type { AgendaVacunaCovid, FranjaVacunaCovid, InfoCitaVacunaCovid } from '@core/api/citas/citas-solicitud-vacuna-covid.records';
import type { Hueco } from '@core/api/citas/citas-solicitud.records';
import { madridInstant, madridMidnight, madridTime } from '@core/texts/madrid';
import { exigir, Refusal, type Call, type Service } from '../world/call';
import type { Paciente } from '../world/personas';
import { dia } from '../world/tiempo';
import { huecosDesde, reservar } from './agenda';
import { dosis, idHueco } from './citas';

interface Sitio {
  localidad: string;
  emplazamiento: string;
  codigoCentro: string;
}
const NORTE: Sitio = { localidad: 'Orvalde', emplazamiento: 'Pabellón Norte', codigoCentro: '3002' };
const TILOS: Sitio = { localidad: 'Orvalde', emplazamiento: 'Polideportivo Los Tilos', codigoCentro: '3004' };
const MONTARBE: Sitio = { localidad: 'Montarbe', emplazamiento: 'Centro de Salud Montarbe', codigoCentro: '3005' };

/** A band and a slot each have one field that the app does not know and must send back. */
type Franja = FranjaVacunaCovid & { cupo: number };
const SALA = 'B2';

const franja = (sitio: Sitio, dias: number, [desde, hasta]: [number, number], tipoVacuna: string, segunda?: FranjaVacunaCovid): Franja => ({
  fecha: dia(dias),
  horaInicio: dia(dias, desde),
  horaFin: dia(dias, hasta),
  codigoActo: 'VAC',
  codigoAgenda: `VAC${sitio.codigoCentro}.${dias}.${desde}.${hasta}`,
  cupo: (hasta - desde) * 4,
  codigoCentro: sitio.codigoCentro,
  tipoVacuna,
  agenda: `Vacunación ${sitio.emplazamiento}`,
  localidad: sitio.localidad,
  emplazamiento: sitio.emplazamiento,
  avisoCriteriosClinicosNumeroDosisEs: 'El número de dosis depende de tu edad y de si has pasado la enfermedad.',
  avisoCriteriosClinicosNumeroDosisEu: 'Dosi kopurua zure adinaren eta gaixotasuna izan duzunaren araberakoa da.',
  agendaEspejo: segunda ?? null,
});

const lugar = ({ localidad, emplazamiento }: Sitio, ...dias: FranjaVacunaCovid[]): AgendaVacunaCovid => ({ localidad, emplazamiento, dias });

/** Two vaccines in three places, with two linked doses or with one. On one day, two bands of the same act overlap. */
const dosVacunas = (): AgendaVacunaCovid[] => [
  lugar(
    NORTE,
    franja(NORTE, 2, [9, 13], 'Vacuna Norte', franja(TILOS, 30, [9, 13], 'Vacuna Norte')),
    franja(NORTE, 2, [9, 11], 'Vacuna Norte', franja(MONTARBE, 35, [9, 13], 'Vacuna Norte')),
    franja(NORTE, 2, [15, 19], 'Vacuna Norte', franja(NORTE, 30, [15, 19], 'Vacuna Norte')),
    franja(NORTE, 3, [9, 13], 'Vacuna Norte'),
  ),
  lugar(TILOS, franja(TILOS, 4, [9, 13], 'Vacuna Norte', franja(TILOS, 32, [9, 13], 'Vacuna Norte')), franja(TILOS, 5, [9, 13], 'Vacuna Sur')),
  lugar(MONTARBE, franja(MONTARBE, 6, [10, 14], 'Vacuna Norte')),
];

const unaDosis = (...sitios: Sitio[]): AgendaVacunaCovid[] =>
  sitios.map((sitio) => lugar(sitio, franja(sitio, 2, [9, 13], 'Vacuna Norte'), franja(sitio, 33, [9, 13], 'Vacuna Norte')));

/** The patient chooses a place, and no vaccine. */
const dosLugares = (): AgendaVacunaCovid[] =>
  dosVacunas()
    .slice(0, 2)
    .map((agenda) => ({ ...agenda, dias: agenda.dias!.slice(0, 1) }));

const CON_ELECCION = ['completa', 'debil', 'vacuna'];
const MENORES = ['adolescente', 'leo', 'mia'];

export function infoVacunaCovid({ id, dosLugares: enDosLugares }: Paciente): InfoCitaVacunaCovid {
  const telefono = '900000102,900000105';
  if (id === 'pocas' || id === 'hostil') {
    const ataque = id === 'hostil' ? '<script>window.pwned = true</script><img src=x onerror="window.pwned = true">' : '';
    return {
      puedeCitar: false,
      telefono,
      mensajeNoPuedeCitarEs: `Todavía <b>no puedes pedir cita</b>: han pasado menos de cinco meses desde tu última dosis.${ataque}`,
      mensajeNoPuedeCitarEu:
        id === 'hostil' ? '' : 'Oraindik <b>ezin duzu hitzordurik eskatu</b>: bost hilabete baino gutxiago igaro dira azken dositik.',
    };
  }
  const esMenor = MENORES.includes(id);
  const conEleccion = CON_ELECCION.includes(id);
  return {
    puedeCitar: true,
    telefono,
    esMenor,
    dosisRefuerzo: id === 'refuerzo',
    agendas: conEleccion ? dosVacunas() : esMenor ? dosLugares() : unaDosis(TILOS, ...(enDosLugares ? [MONTARBE] : [])),
    ...(conEleccion && {
      tiposVacunas: ['Vacuna Norte', 'Vacuna Sur'],
      vacunaMostrarConsentimiento: 'VACUNA SUR',
      mensajeConsentimientoEs: '<p>He leído la información sobre la <b>Vacuna Sur</b> y acepto que me la pongan.</p>',
      mensajeConsentimientoEu: '<p><b>Vacuna Sur</b> txertoari buruzko informazioa irakurri dut, eta hura jartzea onartzen dut.</p>',
      mensajeVacunaRecomendadaEs: 'Para tu edad recomendamos la <b>Vacuna Norte</b>.',
      mensajeVacunaRecomendadaEu: 'Zure adinerako <b>Vacuna Norte</b> gomendatzen dugu.',
    }),
    ...(id === 'completa' && {
      mensajeInicioEs: 'Si has tenido COVID-19 en los últimos cinco meses, espera para pedir cita.',
      mensajeInicioEu: 'Azken bost hilabeteetan COVID-19a izan baduzu, itxaron hitzordua eskatzeko.',
      avisoCriterioClinicosMargenDosisEs: 'Entre la primera y la segunda dosis deben pasar al menos 21 días.',
      avisoCriterioClinicosMargenDosisEu: 'Lehen eta bigarren dosiaren artean gutxienez 21 egun igaro behar dira.',
    }),
  };
}

/** The first-dose bands that are offered to a person. */
const franjasDe = (paciente: Paciente) => (infoVacunaCovid(paciente).agendas ?? []).flatMap(({ dias }) => dias ?? []);

/** The hours of a band on the requested day, by its time of day. Two nurses begin: the first hour comes twice, the second time at the end. */
function huecosLibres({ paciente, query, world }: Call) {
  const pedida = (['codigoActo', 'codigoAgenda', 'codigoCentro', 'horaInicio', 'horaFin'] as const).map(
    (campo) => [campo, query.get(campo)] as const,
  );
  const franja = franjasDe(paciente)
    .flatMap((primera) => [primera, primera.agendaEspejo ?? []].flat())
    .find((otra) => pedida.every(([campo, valor]) => String(otra[campo]) === valor));
  if (!franja) throw new Refusal(500, 'Agenda desconocida');
  const fecha = Number(query.get('fecha'));
  if (fecha !== madridMidnight(fecha)) return [];
  const { year, month, day } = madridTime(fecha);
  const inicio = madridInstant(year, month, day, madridTime(franja.horaInicio).hour)!;
  const { codigoAgenda, horaInicio, horaFin } = franja;
  const huecos = [
    ...huecosDesde(world, codigoAgenda, inicio, (horaFin - horaInicio) / 900_000),
    ...huecosDesde(world, `${codigoAgenda}B`, inicio, 1),
  ];
  return huecos.map((hueco) => ({ ...hueco, sala: SALA }));
}

/** The days are not compared, because builds outside production move them. */
const sinDias = (franja?: FranjaVacunaCovid | null): unknown => franja && { ...franja, fecha: 0, agendaEspejo: sinDias(franja.agendaEspejo) };
const esLaMisma = (una?: FranjaVacunaCovid | null, otra?: FranjaVacunaCovid | null) => isDeepStrictEqual(sinDias(una), sinDias(otra));

/** The appointment for a slot, which must be one of that band. */
function cita(hueco: Hueco & { sala?: string }, { emplazamiento, codigoAgenda, codigoCentro }: FranjaVacunaCovid) {
  exigir(hueco, 'identificador', 'fechaHora', 'sala');
  const { identificador, fechaHora } = hueco;
  if (![codigoAgenda, `${codigoAgenda}B`].some((agenda) => identificador === idHueco(agenda, fechaHora))) {
    throw new Refusal(500, 'La hora no pertenece a la agenda');
  }
  return dosis(fechaHora, { idCita: identificador, consultorio: emplazamiento ?? null, codigoCentro, codigoConsultorio: `${codigoCentro}-1` });
}

/** The operations of the vaccine booking. */
export const vacunaCovid: Service = {
  getInfoCitaVacunaCovid: ({ paciente }) => infoVacunaCovid(paciente),
  getHuecosLibresVacunaCovid: huecosLibres,

  setCitaVacunaCovid: (call) => {
    exigir(call.body, 'emplazamiento', 'localidad', 'hueco', 'agenda', 'huecoEspejo', 'agendaEspejo');
    const { hueco, agenda, huecoEspejo, agendaEspejo } = call.body;
    if (!franjasDe(call.paciente).some((franja) => esLaMisma(franja, agenda))) throw new Refusal(500, 'Agenda desconocida');
    if (!esLaMisma(agenda.agendaEspejo, agendaEspejo)) throw new Refusal(500, 'La segunda dosis no corresponde a la primera');
    reservar(call, cita(hueco, agenda), ...(agendaEspejo ? [cita(huecoEspejo, agendaEspejo)] : []));
    return null;
  },

  setEnviarCorreoConfirmarCitaVacunaCovid: ({ body }) =>
    exigir(body?.datosCorreo, 'email', 'idioma', 'agenda', 'fechaHora', 'tipoVacuna', 'lugar', 'emplazamiento', 'mensajeAdicional'),
};
