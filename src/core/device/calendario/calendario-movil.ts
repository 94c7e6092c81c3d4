import { CalendarPlugin, type CalendarEvent, type EventOptions, type StoredEvent } from '../../plugins/calendar.plugin';
import { DevicePlugin } from '../../plugins/device.plugin';
import { madridTime } from '../../texts/madrid';
import { notasDe, type EntradaCalendario } from './entrada-calendario';
import { EntradasEscritas } from './entradas-escritas';

const NOMBRE = 'Velmora';
const MEDIA_HORA = 30 * 60_000;
/** Milliseconds. How long a new entry from the phone's own editor may take to appear, and the time between two searches for it. */
const [ASOMA, MIRADA] = [2_000, 400];

/**
 * The phone's calendar. The appointments go into a calendar of their own where the phone allows it. An entry is recognised by
 * its title, its start and the patient it was written for, in any calendar. Its other fields do not count: the patient may
 * have moved or changed the entry, and earlier versions of the app wrote other notes.
 *
 * Reading and writing run one after the other, because the phone is slow and answers only the latest call.
 */
export class CalendarioMovil {
  static readonly SIN_CALENDARIO = Symbol('no calendar');

  private turno: Promise<unknown> = Promise.resolve();

  /** Adds the entries one after the other, each only once. After an error, the entries that were added before it stay. */
  anadirTodos(entradas: readonly EntradaCalendario[], de: string): Promise<void> {
    return this.enSuTurno(async () => {
      const options = androidReciente() ? { calendarId: await this.calendarioPropio(), firstReminderMinutes: null } : {};
      for (const entrada of entradas) {
        const simultaneas = entradas.filter(coincideCon(entrada));
        if (!(await this.estaConOtroTitulo(entrada, de))) await this.anadir(entrada, de, options, simultaneas.length);
      }
    });
  }

  /** False on newer Androids, whose editor accepts no reminder. */
  ponAviso = () => !androidReciente();

  /**
   * Newer Androids open their own editor, where the patient chooses the calendar and the reminder. False when the patient
   * leaves it without saving.
   */
  anadirUno(entrada: EntradaCalendario, de: string, reminder: number | null): Promise<boolean> {
    const options = reminder === null ? {} : { firstReminderMinutes: reminder };
    return this.enSuTurno(async () => {
      if (androidReciente()) return this.editar(entrada, de, options);
      await this.anadir(entrada, de, options);
      return true;
    });
  }

  /** Returns the phone's id of an appointment, but never the id of one of the `otras`. */
  buscar(entrada: EntradaCalendario, de: string, otras: readonly EntradaCalendario[]): Promise<string | undefined> {
    return this.enSuTurno(async () => {
      const simultaneas = otras.filter(coincideCon(entrada));
      const puestas = (await this.puestas(entrada, de)).filter((puesta) => !simultaneas.some((otra) => diceLoMismo(otra)(puesta)));
      return (puestas.find(diceLoMismo(entrada)) ?? puestas[0])?.id;
    });
  }

  quitar = (id: string) => this.enSuTurno(() => CalendarPlugin.delete(id));

  private enSuTurno<T>(trabajo: () => Promise<T>): Promise<T> {
    const turno = this.turno.then(trabajo, trabajo);
    this.turno = turno;
    return turno;
  }

  private async estaConOtroTitulo({ otrosTitulos = [], ...entrada }: EntradaCalendario, de: string): Promise<boolean> {
    for (const titulo of otrosTitulos) if ((await this.puestas({ ...entrada, titulo }, de)).length) return true;
    return false;
  }

  /** @param simultaneas how many appointments have this title and this start, because a hospital may give two tests the same hour */
  private async anadir(entrada: EntradaCalendario, de: string, options: EventOptions, simultaneas = 1): Promise<void> {
    const puestas = await this.puestas(entrada, de);
    const suya = puestas.find(diceLoMismo(entrada));
    const suyas = suya ? [suya] : puestas.length >= simultaneas ? puestas.slice(0, simultaneas) : [];
    const ids = suyas.length
      ? suyas.map(({ id }) => id)
      : [await CalendarPlugin.create(evento(entrada), DevicePlugin.isIOS() ? { ...options, calendarName: NOMBRE } : options)];
    for (const id of ids) EntradasEscritas.anotar(de, id, entrada.instante);
  }

  /** The phone's editor does not tell whether it has written an entry, nor which one. */
  private async editar(entrada: EntradaCalendario, de: string, options: EventOptions): Promise<boolean> {
    const mirar = () => this.puestas(entrada, de).catch((): StoredEvent[] => []);
    const antes = await mirar();
    await CalendarPlugin.edit(evento(entrada), options);
    const hasta = Date.now() + ASOMA;
    while (Date.now() < hasta) {
      const nueva = (await mirar()).find(({ id }) => !antes.some((otra) => otra.id === id));
      if (nueva) {
        EntradasEscritas.anotar(de, nueva.id, entrada.instante);
        return true;
      }
      await new Promise((resolve) => setTimeout(resolve, MIRADA));
    }
    return false;
  }

  /**
   * Returns the entries with this title and start that may belong to this patient: first those that were written for the
   * patient, then those of earlier versions of the app.
   */
  private async puestas(entrada: EntradaCalendario, de: string): Promise<StoredEvent[]> {
    const { startDate } = evento(entrada);
    const aEsaHora = await (androidReciente() ? CalendarPlugin.listStartingAt(startDate) : CalendarPlugin.findStartingAt(startDate, entrada.titulo));
    const iguales = aEsaHora.filter(({ title }) => title === entrada.titulo);
    return [de, undefined].flatMap((dueno) => iguales.filter(({ id }) => EntradasEscritas.duenoDe(id) === dueno));
  }

  private async calendarioPropio(): Promise<string> {
    const id = async () => (await CalendarPlugin.calendars()).find(({ name }) => name === NOMBRE)?.id;
    const propio = (await id()) ?? (await CalendarPlugin.createCalendar(NOMBRE).then(id, () => undefined));
    if (!propio) throw CalendarioMovil.SIN_CALENDARIO;
    return propio;
  }
}

/** The entry has the hour that a clock in Madrid shows, whatever the time zone of the phone. */
function evento(entrada: EntradaCalendario): CalendarEvent {
  const { titulo, lugar, instante } = entrada;
  const { year, month, day, hour, minute } = madridTime(instante);
  const startDate = new Date(year, month - 1, day, hour, minute);
  return { title: titulo, notes: notasDe(entrada), location: lugar, startDate, endDate: new Date(startDate.getTime() + MEDIA_HORA) };
}

const coincideCon = (una: EntradaCalendario) => (otra: EntradaCalendario) => una.titulo === otra.titulo && una.instante === otra.instante;

/** Compares only what the phone tells: newer Androids do not return the notes, and earlier versions of the app wrote no name in them. */
const diceLoMismo =
  (entrada: EntradaCalendario) =>
  ({ location = '', message = entrada.notas }: StoredEvent) =>
    location === entrada.lugar && [entrada.notas, notasDe(entrada)].includes(message);

const androidReciente = () => DevicePlugin.platform() === 'android' && parseInt(DevicePlugin.version()) > 10;
