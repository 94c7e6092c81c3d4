import { CalendarPlugin, type EventoCalendario, type OpcionesEvento } from './plugins/calendar.plugin';
import { DevicePlugin } from './plugins/device.plugin';

const NOMBRE = 'Velmora';
const CINCO_MINUTOS = 5 * 60_000;

/**
 * The phone's calendar. Since version 11 Android gives the app a calendar of its own, in which it can recognise its
 * appointments by title and time; iOS and older Androids find them by all that they hold.
 */
export class CalendarioMovil {
  static readonly SIN_CALENDARIO = Symbol('no calendar');

  /** One after the other, each only once. What was added before a failure stays. */
  async anadirTodos(events: readonly EventoCalendario[]): Promise<void> {
    if (!conCalendarioPropio()) {
      for (const event of events) await this.anadir(event);
      return;
    }
    const calendarId = await this.calendarioPropio();
    for (const event of events) {
      if (!(await mismoTitulo(event))) await CalendarPlugin.create(event, { calendarId, firstReminderMinutes: null });
    }
  }

  /** Newer Androids show their own editor, where the patient chooses the calendar. */
  anadirUno(event: EventoCalendario, reminder: number | null): Promise<void> {
    const options = reminder === null ? {} : { firstReminderMinutes: reminder };
    return conCalendarioPropio() ? CalendarPlugin.edit(event, options) : this.anadir(event, options);
  }

  async quitar(event: EventoCalendario): Promise<void> {
    if (!conCalendarioPropio()) {
      if (await CalendarPlugin.has(event)) await CalendarPlugin.delete(event);
      return;
    }
    const igual = await mismoTitulo(event);
    if (igual) await CalendarPlugin.deleteById(igual.event_id, event.startDate);
  }

  private async anadir(event: EventoCalendario, options?: OpcionesEvento): Promise<void> {
    if (!(await CalendarPlugin.has(event))) await CalendarPlugin.create(event, options);
  }

  private async calendarioPropio(): Promise<string> {
    const buscar = async () => (await CalendarPlugin.calendars()).find(({ name }) => name === NOMBRE)?.id;
    const id = (await buscar()) ?? (await CalendarPlugin.createCalendar(NOMBRE).then(buscar, () => undefined));
    if (!id) throw CalendarioMovil.SIN_CALENDARIO;
    return id;
  }
}

const conCalendarioPropio = () => DevicePlugin.platform() === 'android' && parseInt(DevicePlugin.version()) > 10;

/** The appointment in whatever calendar it is: the patient may have put it into one of their own. */
async function mismoTitulo({ title, startDate, endDate }: EventoCalendario) {
  const eventos = await CalendarPlugin.inRange(new Date(startDate.getTime() - CINCO_MINUTOS), new Date(endDate.getTime() + CINCO_MINUTOS));
  return eventos.find((event) => event.title === title);
}
