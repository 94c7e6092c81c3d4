type Fail = (error: unknown) => void;
type Fields = [title: string, location: string, notes: string, start: Date, end: Date];

/** An appointment as the phone's calendar takes it. */
export interface EventoCalendario {
  title: string;
  location: string;
  notes: string;
  startDate: Date;
  endDate: Date;
}

export interface OpcionesEvento {
  firstReminderMinutes?: number | null;
  /** Android. */
  calendarId?: string;
  /** iOS, which makes the calendar if need be. */
  calendarName?: string;
}

interface Calendar {
  listCalendars(success: (calendars: { id: string; name: string }[]) => void, fail: Fail): void;
  createCalendar(name: string, success: () => void, fail: Fail): void;
  findEvent(...args: [...Fields, (events: { id: string }[] | null) => void, Fail]): void;
  listEventsInRange(start: Date, end: Date, success: (events: { title: string; event_id: string }[] | null) => void, fail: Fail): void;
  createEventWithOptions(...args: [...Fields, OpcionesEvento, () => void, Fail]): void;
  createEventInteractivelyWithOptions(...args: [...Fields, OpcionesEvento, () => void, Fail]): void;
  deleteEventById(id: string, from: null, success: () => void, fail: Fail): void;
}

const plugin = () => (window as { plugins?: { calendar?: Calendar } }).plugins!.calendar!;
const fields = ({ title, location, notes, startDate, endDate }: EventoCalendario): Fields => [title, location, notes, startDate, endDate];

/** The phone's own calendar. */
export const CalendarPlugin = {
  calendars: () => new Promise<{ id: string; name: string }[]>((resolve, reject) => plugin().listCalendars(resolve, reject)),
  createCalendar: (name: string) => new Promise<void>((resolve, reject) => plugin().createCalendar(name, resolve, reject)),
  /** Events with the same title, place, notes and times. */
  find: (event: EventoCalendario) =>
    new Promise<{ id: string }[]>((resolve, reject) => plugin().findEvent(...fields(event), (events) => resolve(events ?? []), reject)),
  inRange: (start: Date, end: Date) =>
    new Promise<{ title: string; event_id: string }[]>((resolve, reject) =>
      plugin().listEventsInRange(start, end, (events) => resolve(events ?? []), reject),
    ),
  create: (event: EventoCalendario, options: OpcionesEvento = {}) =>
    new Promise<void>((resolve, reject) => plugin().createEventWithOptions(...fields(event), options, resolve, reject)),
  /** Opens the phone's own editor, filled in. */
  edit: (event: EventoCalendario, options: OpcionesEvento = {}) =>
    new Promise<void>((resolve, reject) => plugin().createEventInteractivelyWithOptions(...fields(event), options, resolve, reject)),
  /** Without a day to begin from, it is this event and no other. */
  delete: (id: string) => new Promise<void>((resolve, reject) => plugin().deleteEventById(id, null, resolve, reject)),
};
