import { CalendarPlugin, type CalendarEvent, type EventOptions, type StoredEvent } from '../../plugins/calendar.plugin';
import { DevicePlugin } from '../../plugins/device.plugin';
import { horaMadrid } from '../../texts/madrid';
import type { EntradaCalendario } from './entrada-calendario';

const NOMBRE = 'Velmora';
const MEDIA_HORA = 30 * 60_000;

/**
 * The phone's calendar, where the appointments have one of their own. An entry is known by its title and its start, in
 * whatever calendar it is: the patient may have moved it or written in it, and earlier versions of the app wrote other notes.
 */
export class CalendarioMovil {
  static readonly SIN_CALENDARIO = Symbol('no calendar');

  /** One after the other, each only once. What was added before a failure stays. */
  async anadirTodos(entradas: readonly EntradaCalendario[]): Promise<void> {
    const options = androidReciente() ? { calendarId: await this.calendarioPropio(), firstReminderMinutes: null } : {};
    for (const entrada of entradas) {
      const simultaneas = entradas.filter(coincideCon(entrada));
      await this.anadir(entrada, options, simultaneas.length);
    }
  }

  /** The editor of newer Androids takes none. */
  ponAviso = () => !androidReciente();

  /** Newer Androids show their own editor, where the patient chooses the calendar and the reminder. */
  anadirUno(entrada: EntradaCalendario, reminder: number | null): Promise<void> {
    const options = reminder === null ? {} : { firstReminderMinutes: reminder };
    return androidReciente() ? CalendarPlugin.edit(evento(entrada), options) : this.anadir(entrada, options);
  }

  /** The phone's id of an appointment, and never that of one of the `otras`. */
  async buscar(entrada: EntradaCalendario, otras: readonly EntradaCalendario[]): Promise<string | undefined> {
    const simultaneas = otras.filter(coincideCon(entrada));
    const puestas = (await this.puestas(entrada)).filter((puesta) => !simultaneas.some((otra) => diceLoMismo(otra)(puesta)));
    return (puestas.find(diceLoMismo(entrada)) ?? puestas[0])?.id;
  }

  quitar = (id: string) => CalendarPlugin.delete(id);

  /** @param simultaneas how many appointments have this title and this start: a hospital gives two tests the same hour */
  private async anadir(entrada: EntradaCalendario, options: EventOptions, simultaneas = 1): Promise<void> {
    const puestas = await this.puestas(entrada);
    if (puestas.length >= simultaneas || puestas.some(diceLoMismo(entrada))) return;
    await CalendarPlugin.create(evento(entrada), DevicePlugin.isIOS() ? { ...options, calendarName: NOMBRE } : options);
  }

  private async puestas(entrada: EntradaCalendario): Promise<StoredEvent[]> {
    const { startDate } = evento(entrada);
    const aEsaHora = await (androidReciente() ? CalendarPlugin.listStartingAt(startDate) : CalendarPlugin.findStartingAt(startDate, entrada.titulo));
    return aEsaHora.filter(({ title }) => title === entrada.titulo);
  }

  private async calendarioPropio(): Promise<string> {
    const id = async () => (await CalendarPlugin.calendars()).find(({ name }) => name === NOMBRE)?.id;
    const propio = (await id()) ?? (await CalendarPlugin.createCalendar(NOMBRE).then(id, () => undefined));
    if (!propio) throw CalendarioMovil.SIN_CALENDARIO;
    return propio;
  }
}

/** At the hour that Madrid's clock shows, on the phone's own. */
function evento({ titulo, notas, lugar, instante }: EntradaCalendario): CalendarEvent {
  const { year, month, day, hour, minute } = horaMadrid(instante);
  const startDate = new Date(year, month - 1, day, hour, minute);
  return { title: titulo, notes: notas, location: lugar, startDate, endDate: new Date(startDate.getTime() + MEDIA_HORA) };
}

const coincideCon = (una: EntradaCalendario) => (otra: EntradaCalendario) => una.titulo === otra.titulo && una.instante === otra.instante;

/** As far as the phone tells: newer Androids keep the notes to themselves. */
const diceLoMismo =
  ({ lugar, notas }: EntradaCalendario) =>
  ({ location = '', message = notas }: StoredEvent) =>
    location === lugar && message === notas;

const androidReciente = () => DevicePlugin.platform() === 'android' && parseInt(DevicePlugin.version()) > 10;
