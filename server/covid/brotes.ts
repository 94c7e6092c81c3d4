/** What a patient tells the health service about COVID-19: close contacts, attendance at outbreaks, positive self-tests. */
import {
  TipoAccionContacto,
  type ContactoCoronavirus,
  type EnvioContacto,
  type EventoCoronavirus,
  type InfoEnvioAutotest,
} from '@core/api/coronavirus/coronavirus.records';
import { CredencialAcceso } from '@core/config/app-constants';
import { servicioPCR } from '../citacion/catalogo';
import { estado, exigir, Refusal, type Service } from '../world/call';
import type { Paciente } from '../world/personas';
import { dia } from '../world/tiempo';
import { constan } from './pruebas';

/**
 * The refusal text in setEnvioAutotest spells this number out as "dos", so the two have to change
 * together.
 */
const AUTOTESTS_AL_DIA = 2;

/**
 * The ids are strings and exigirDatos compares them strictly, so an ambito sent as the number 1 is
 * refused while '1' passes.
 */
const AMBITOS = [
  { id: '1', nombre_es: 'Domicilio', nombre_eu: 'Etxea' },
  { id: '2', nombre_es: 'Trabajo', nombre_eu: 'Lana' },
  { id: '3', nombre_es: 'Centro educativo', nombre_eu: 'Ikastetxea' },
  { id: '4', nombre_es: 'Ocio', nombre_eu: 'Aisialdia' },
];

/**
 * One counter serves all patients, so a contact id is never given out twice while the process
 * runs.
 */
let ultimo = 0;

/**
 * Fields missing from datos fall back to null, and editable to true. The id comes after the
 * spread, so an idContacto sent by the caller is overwritten with a fresh one.
 */
const contacto = (datos: Partial<ContactoCoronavirus>): ContactoCoronavirus => ({
  nombre: null,
  apellido1: null,
  apellido2: null,
  telefono: null,
  ambito: null,
  editable: true,
  tipoContacto: null,
  ...datos,
  idContacto: `CE-${++ultimo}`,
});

/**
 * The two contacts with editable false also carry a tipoContacto, and setContactoCoronavirus
 * answers 409 when asked to change or delete them. Each call builds new objects and uses up four
 * ids.
 */
const contactos = () => [
  contacto({ nombre: 'Marta', apellido1: 'Olmedo', apellido2: 'Sanz', telefono: '600200001', ambito: '1' }),
  contacto({ nombre: 'Íñigo', apellido1: 'Ferrán', apellido2: 'Olmedo', telefono: '600200002', ambito: '1', editable: false, tipoContacto: 1 }),
  contacto({ nombre: 'Sofía', apellido1: 'Núñez', telefono: '600200003', ambito: '2' }),
  contacto({ nombre: 'Jon', apellido1: 'Etxalde', apellido2: 'Mora', ambito: '4', editable: false, tipoContacto: 2 }),
];

/**
 * Built anew on each call, because setAsistenciaEventosCoronavirus writes asistencia into the
 * event it finds. E1 and E2 are still open for an answer. E3 has passed its fechaFinPublicacion
 * and E4 has none, so both are refused.
 */
const eventos = (): EventoCoronavirus[] => [
  {
    id: 'E1',
    descripcion: 'Comida popular en la plaza del Mercado de Montarbe',
    fechaDesde: dia(-3, 14),
    fechaHasta: dia(-3, 18),
    asistencia: false,
    fechaFinPublicacion: dia(7),
    citaPCR: true,
  },
  {
    id: 'E2',
    descripcion: 'Concierto en el pabellón de Orvalde',
    fechaDesde: dia(-5, 20),
    fechaHasta: dia(-5, 23, 30),
    asistencia: true,
    fechaFinPublicacion: dia(5),
    citaPCR: false,
  },
  {
    id: 'E3',
    descripcion: 'Torneo escolar de Ansovilla',
    fechaDesde: dia(-40, 10),
    fechaHasta: dia(-40, 14),
    asistencia: true,
    fechaFinPublicacion: dia(-26),
    citaPCR: false,
  },
  { id: 'E4', descripcion: 'Cena de empresa en Valdeolmo', fechaDesde: dia(-60, 21), fechaHasta: dia(-59, 1), asistencia: false },
];

/**
 * The form does not ask "sana" for the day of a self-test. The contacts of "madre" are no longer traced, and only a test of
 * today is accepted from her.
 */
export const brotes = estado((paciente) => {
  const { id, datos } = paciente;
  // An empty list from constan leaves idCaso null, which in turn makes vigencia false below.
  const [idCaso = null] = constan(paciente, [`C-${datos.kelnu}`]);
  return {
    caso: {
      idCaso,
      fechaDesde: dia(-4),
      fechaHasta: dia(6),
      vigencia: !!idCaso && id !== 'madre',
      contactos: constan(paciente, contactos(), 'nombre'),
    },
    eventos: constan(paciente, eventos(), 'descripcion'),
    autotests: constan(paciente, [{ fechaEnvio: dia(-200, 18, 20), fechaTest: dia(-201) }]),
    pedirFechaRealizacion: id !== 'sana',
    limiteDias: id === 'madre' ? 1 : 3,
  };
});

/**
 * The reason travels in detail, with the message left empty.
 */
const conflicto = (detail: string) => new Refusal(409, '', { detail });

/**
 * Counts the self-tests sent from dia(0) on. The form reads this through getInfoEnvioAutotest and
 * setEnvioAutotest checks it again, so both follow the same limit.
 */
const puedeMandarAutotest = (paciente: Paciente) =>
  brotes(paciente).autotests.filter(({ fechaEnvio }) => fechaEnvio >= dia(0)).length < AUTOTESTS_AL_DIA;

/**
 * Demands a name, a first surname, a phone of exactly nine digits and a known ambito; apellido2
 * may be missing. A null phone becomes '' and fails the pattern.
 */
function exigirDatos({ nombre, apellido1, telefono, ambito }: Partial<ContactoCoronavirus>): void {
  const completo = nombre && apellido1 && /^\d{9}$/.test(telefono ?? '') && AMBITOS.some(({ id }) => id === ambito);
  if (!completo) throw new Refusal(400, 'Contacto incompleto');
}

export const operacionesBrotes: Service = {
  getCasoCoronavirus: ({ paciente }) => brotes(paciente).caso,

  getAmbitosContactoCoronavirus: () => AMBITOS,

  setContactoCoronavirus: ({ body, paciente, sesion }) => {
    // A patient who signed in with code and birth date knows of no case, and may only add contacts.
    const sinCaso = sesion.titular.datos.credencialAcceso === CredencialAcceso.kelnuFechaOEquivalente;
    // Only patients who know of a case have to send its idCaso.
    exigir(body.envioContacto, 'contacto', 'tipoCambio', ...(sinCaso ? [] : ['idCaso']));
    const { idCaso, contacto: datos, tipoCambio } = body.envioContacto as EnvioContacto;
    const { caso } = brotes(paciente);
    if (sinCaso && tipoCambio !== TipoAccionContacto.nuevo) throw new Refusal(403, '', { detail: 'Con este acceso solo puedes añadir contactos.' });
    // The id must be that of the patient's own case and the case must still be open. For "madre"
    // vigencia is false, so even the right id gets a 409.
    if (!sinCaso && (idCaso !== caso.idCaso || !caso.vigencia)) throw conflicto('El estudio de contactos está cerrado.');
    // The check looks at the data sent, not at the stored contact, so a modification has to bring
    // all the required fields again. A deletion needs no more than the idContacto.
    if (tipoCambio !== TipoAccionContacto.eliminacion) exigirDatos(datos);
    if (tipoCambio === TipoAccionContacto.nuevo) {
      // Changes the list held in the state, so brotes has to return the same object on later calls
      // for the new contact to stay.
      caso.contactos.push(contacto(datos));
      return null;
    }
    const i = caso.contactos.findIndex(({ idContacto }) => idContacto === datos.idContacto);
    if (i < 0) throw new Refusal(404, 'Contacto desconocido');
    if (!caso.contactos[i].editable) throw conflicto('El Servicio de Salud ya ha revisado este contacto.');
    // A modification puts the merged contact in the old one's place, where fields sent win over
    // stored ones and fields left out are kept. A deletion passes no replacement, so splice just
    // removes the entry.
    caso.contactos.splice(i, 1, ...(tipoCambio === TipoAccionContacto.modificacion ? [{ ...caso.contactos[i], ...datos }] : []));
    return null;
  },

  getEventosCoronavirus: ({ paciente }) => brotes(paciente).eventos,

  setAsistenciaEventosCoronavirus: ({ body, paciente }) => {
    exigir(body, 'idEvento', 'asistencia');
    const evento = brotes(paciente).eventos.find(({ id }) => id === body.idEvento);
    if (!evento) throw new Refusal(404, 'Evento desconocido');
    // An event without fechaFinPublicacion counts as ended at 0, so E4 is always refused.
    if (Date.now() >= (evento.fechaFinPublicacion ?? 0)) throw conflicto('Este evento ya no está publicado.');
    evento.asistencia = body.asistencia;
    if (!evento.citaPCR) return null;
    // Someone who attended gets the whole PCR service to book with; someone who did not gets just
    // its phone number. Events without citaPCR have already returned null.
    return body.asistencia ? servicioPCR : { telefono: servicioPCR.telefono };
  },

  getInfoEnvioAutotest: ({ paciente }): InfoEnvioAutotest => {
    const { pedirFechaRealizacion, limiteDias, autotests } = brotes(paciente);
    return {
      puedeMandarAutotest: puedeMandarAutotest(paciente),
      pedirFechaRealizacion,
      limiteDias,
      urlInformacionEs: 'https://salud.orvania.example/es/autotest',
      urlInformacionEu: 'https://salud.orvania.example/eu/autotest',
      historico: autotests,
    };
  },

  setEnvioAutotest: ({ body, paciente }) => {
    exigir(body.envioAutotest, 'fechaRealizacion');
    const { autotests, limiteDias } = brotes(paciente);
    const fechaTest = body.envioAutotest.fechaRealizacion;
    // The daily limit comes before the date check, so a third self-test gets 409 even when its
    // date is out of range too.
    if (!puedeMandarAutotest(paciente)) throw conflicto('Ya has comunicado dos autotest hoy.');
    // The day of sending counts as the first day. With limiteDias 3 the range runs from dia(-2) up
    // to but not including dia(1); with 1 it starts at dia(0). Because the whole condition is
    // negated, a value that is not a number is refused as well.
    if (!(fechaTest >= dia(1 - limiteDias) && fechaTest < dia(1))) throw new Refusal(400, 'Fecha fuera de plazo');
    // Goes in front of the older ones, and its fechaEnvio of now makes it count towards today's
    // limit.
    autotests.unshift({ fechaEnvio: Date.now(), fechaTest });
    return null;
  },
};
