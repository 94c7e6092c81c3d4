import { CalendarPlugin, type EventoCalendario, type OpcionesEvento } from '../plugins/calendar.plugin';
import { DevicePlugin } from '../plugins/device.plugin';

const NOMBRE = 'Velmora';
const CINCO_MINUTOS = 5 * 60_000;

/**
 * The phone's calendar, where the appointments have one of their own. Since version 11 Android lets the app recognise them
 * there by title and time; iOS and older Androids find them by all that they hold.
 */
export class CalendarioMovil {
  static readonly SIN_CALENDARIO = Symbol('no calendar');

  /** One after the other, each only once. What was added before a failure stays. */
  async anadirTodos(events: readonly EventoCalendario[]): Promise<void> {
    const options = porTitulo() ? { calendarId: await this.calendarioPropio(), firstReminderMinutes: null } : {};
    for (const event of events) await this.anadir(event, options);
  }

  /** Newer Androids show their own editor, where the patient chooses the calendar. */
  anadirUno(event: EventoCalendario, reminder: number | null): Promise<void> {
    const options = reminder === null ? {} : { firstReminderMinutes: reminder };
    return porTitulo() ? CalendarPlugin.edit(event, options) : this.anadir(event, options);
  }

  /** The phone's id of an appointment, in whatever calendar it is: the patient may have put it into one of their own. */
  async buscar(event: EventoCalendario): Promise<string | undefined> {
    if (!porTitulo()) return (await CalendarPlugin.find(event))[0]?.id;
    const { title, startDate, endDate } = event;
    const cerca = await CalendarPlugin.inRange(new Date(startDate.getTime() - CINCO_MINUTOS), new Date(endDate.getTime() + CINCO_MINUTOS));
    return cerca.find((otro) => otro.title === title)?.event_id;
  }

  quitar = (id: string) => CalendarPlugin.delete(id);

  private async anadir(event: EventoCalendario, options: OpcionesEvento): Promise<void> {
    if (await this.buscar(event)) return;
    await CalendarPlugin.create(event, DevicePlugin.isIOS() ? { ...options, calendarName: NOMBRE } : options);
  }

  private async calendarioPropio(): Promise<string> {
    const id = async () => (await CalendarPlugin.calendars()).find(({ name }) => name === NOMBRE)?.id;
    const propio = (await id()) ?? (await CalendarPlugin.createCalendar(NOMBRE).then(id, () => undefined));
    if (!propio) throw CalendarioMovil.SIN_CALENDARIO;
    return propio;
  }
}

const porTitulo = () => DevicePlugin.platform() === 'android' && parseInt(DevicePlugin.version()) > 10;
