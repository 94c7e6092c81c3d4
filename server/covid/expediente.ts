/*
 * Builds the starting COVID-19 record of a patient: a case with its close contacts, the published
 * events and the self-tests sent. Each list passes through muestra, which settles what this
 * patient gets to see of it. The same function decides whether there is a case at all, and the
 * case id and its vigencia follow from that. Dates are worked out through dia when the record is
 * built.
 */
import {
  type CasoCoronavirus,
  type ContactoCoronavirus,
  type EventoCoronavirus,
  type InfoEnvioAutotest,
} from '@core/api/coronavirus/coronavirus.records';
import { estado } from '../world/call';
import type { Paciente } from '../world/personas';
import { escrito, muestra } from '../paciente/muestra';
import { dia } from '../world/tiempo';

/** What the health service knows about a person and COVID-19. */
interface Expediente {
  /**
   * The intersection makes sure the list of contacts comes with the case.
   */
  caso: CasoCoronavirus & { contactos: ContactoCoronavirus[] };
  eventos: EventoCoronavirus[];
  /**
   * Taken from the API type, so the stored self-tests keep the shape that is sent out as
   * historico.
   */
  autotests: InfoEnvioAutotest['historico'];
}

/**
 * contactos and eventos are constants defined further down, so this callback may not run before
 * the whole module has loaded.
 */
export const expediente = estado((paciente): Expediente => {
  // The 0 has no meaning of its own; only whether muestra returns an entry matters. Without one,
  // idCaso is null and vigencia is false.
  const infectado = muestra(paciente, [0]).length > 0;
  return {
    caso: {
      idCaso: infectado ? `C-${paciente.datos.kelnu}` : null,
      fechaDesde: dia(-4),
      fechaHasta: dia(6),
      // Of the mother's case no contacts are traced any more.
      vigencia: infectado && paciente.id !== 'madre',
      contactos: muestra(paciente, contactos(paciente)),
    },
    eventos: muestra(paciente, eventos(paciente)),
    autotests: muestra(paciente, [{ fechaEnvio: dia(-200, 18, 20), fechaTest: dia(-201) }]),
  };
});

/**
 * The id follows the spread, so the argument wins over an idContacto inside datos. Other fields in
 * datos replace the defaults.
 */
export const contacto = (idContacto: string, datos: Partial<ContactoCoronavirus>): ContactoCoronavirus => ({
  nombre: null,
  apellido1: null,
  apellido2: null,
  telefono: null,
  ambito: null,
  editable: true,
  tipoContacto: null,
  ...datos,
  idContacto,
});

/**
 * The ids are fixed and repeat from patient to patient, so they identify a contact only within one
 * record. The fourth contact has no phone and keeps the default null.
 */
const contactos = (paciente: Paciente) => [
  contacto('1', { nombre: escrito(paciente, 'Marta'), apellido1: 'Olmedo', apellido2: 'Sanz', telefono: '600200001', ambito: '1' }),
  contacto('2', { nombre: 'Íñigo', apellido1: 'Ferrán', apellido2: 'Olmedo', telefono: '600200002', ambito: '1', editable: false, tipoContacto: 1 }),
  contacto('3', { nombre: 'Sofía', apellido1: 'Núñez', telefono: '600200003', ambito: '2' }),
  contacto('4', { nombre: 'Jon', apellido1: 'Etxalde', apellido2: 'Mora', ambito: '4', editable: false, tipoContacto: 2 }),
];

/**
 * E4 runs past midnight, hence its end at hour 1 of day -59, and it leaves out fechaFinPublicacion
 * and citaPCR.
 */
const eventos = (paciente: Paciente): EventoCoronavirus[] => [
  {
    id: 'E1',
    descripcion: escrito(paciente, 'Comida popular en la plaza del Mercado de Montarbe'),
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
