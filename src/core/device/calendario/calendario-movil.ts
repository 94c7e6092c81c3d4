import { CalendarPlugin, type CalendarEvent, type EventOptions, type StoredEvent } from '../../plugins/calendar.plugin';
import { DevicePlugin } from '../../plugins/device.plugin';
import { horaMadrid } from '../../texts/madrid';
import { notasDe, type EntradaCalendario } from './entrada-calendario';
import { EntradasEscritas } from './entradas-escritas';

const NOMBRE = 'Velmora';
const MEDIA_HORA = 30 * 60_000;
/** Milliseconds in which an entry shows that was saved in the phone's own editor, and between two looks for it. */
const [ASOMA, MIRADA] = [2_000, 400];

/**
 * The phone's calendar, where the appointments have one of their own. An entry is known by its title, its start and whom it was
 * written for, in whatever calendar it is: the patient may have moved it or written in it, and earlier versions of the app wrote
 * other notes.
 *
 * Whatever looks there and then writes does so alone: the phone takes its time, and answers only the latest call.
 */
export class CalendarioMovil {
  static readonly SIN_CALENDARIO = Symbol('no calendar');

  private turno: Promise<unknown> = Promise.resolve();

  /** One after the other, each only once. What was added before a failure stays. */
  anadirTodos(entradas: readonly EntradaCalendario[], de: string): Promise<void> {
    return this.enSuTurno(async () => {
      const options = androidReciente() ? { calendarId: await this.calendarioPropio(), firstReminderMinutes: null } : {};
      for (const entrada of entradas) {
        const simultaneas = entradas.filter(coincideCon(entrada));
        if (!(await this.estaConOtroTitulo(entrada, de))) await this.anadir(entrada, de, options, simultaneas.length);
      }
    });
  }

  /** The editor of newer Androids takes none. */
  ponAviso = () => !androidReciente();

  /** Newer Androids show their own editor, where the patient chooses the calendar and the reminder. False when they go back without saving. */
  anadirUno(entrada: EntradaCalendario, de: string, reminder: number | null): Promise<boolean> {
    const options = reminder === null ? {} : { firstReminderMinutes: reminder };
    return this.enSuTurno(async () => {
      if (androidReciente()) return this.editar(entrada, de, options);
      await this.anadir(entrada, de, options);
      return true;
    });
  }

  /** The phone's id of an appointment, and never that of one of the `otras`. */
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

  /** @param simultaneas how many appointments have this title and this start: a hospital gives two tests the same hour */
  private async anadir(entrada: EntradaCalendario, de: string, options: EventOptions, simultaneas = 1): Promise<void> {
    const puestas = await this.puestas(entrada, de);
    const suya = puestas.find(diceLoMismo(entrada));
    const suyas = suya ? [suya] : puestas.length >= simultaneas ? puestas.slice(0, simultaneas) : [];
    const ids = suyas.length
      ? suyas.map(({ id }) => id)
      : [await CalendarPlugin.create(evento(entrada), DevicePlugin.isIOS() ? { ...options, calendarName: NOMBRE } : options)];
    for (const id of ids) EntradasEscritas.anotar(de, id, entrada.instante);
  }

  /** The editor does not tell what it has written, nor whether it has. */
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

  /** Those of this title and start that may be theirs: first what was written for them, then what earlier versions wrote. */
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

/** At the hour that Madrid's clock shows, on the phone's own. */
function evento(entrada: EntradaCalendario): CalendarEvent {
  const { titulo, lugar, instante } = entrada;
  const { year, month, day, hour, minute } = horaMadrid(instante);
  const startDate = new Date(year, month - 1, day, hour, minute);
  return { title: titulo, notes: notasDe(entrada), location: lugar, startDate, endDate: new Date(startDate.getTime() + MEDIA_HORA) };
}

const coincideCon = (una: EntradaCalendario) => (otra: EntradaCalendario) => una.titulo === otra.titulo && una.instante === otra.instante;

/** As far as the phone tells: newer Androids keep the notes to themselves, and earlier versions of the app wrote no name in them. */
const diceLoMismo =
  (entrada: EntradaCalendario) =>
  ({ location = '', message = entrada.notas }: StoredEvent) =>
    location === entrada.lugar && [entrada.notas, notasDe(entrada)].includes(message);

const androidReciente = () => DevicePlugin.platform() === 'android' && parseInt(DevicePlugin.version()) > 10;
