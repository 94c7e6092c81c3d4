type Fail = (error: unknown) => void;
type Fields = [title: string, location: string, notes: string, start: Date, end: Date];

/** An appointment for the phone's calendar. */
export interface CalendarEvent {
  title: string;
  location: string;
  notes: string;
  startDate: Date;
  endDate: Date;
}

/** An event that is in one of the phone's calendars. */
export interface StoredEvent {
  id: string;
  title: string;
  location?: string;
  /** The notes of the event. */
  message?: string;
}

/** The same event, as Android lists it. */
interface ListedEvent {
  event_id: string;
  title: string;
  eventLocation: string;
  dtstart: number;
}

export interface EventOptions {
  firstReminderMinutes?: number | null;
  /** Only for Android. */
  calendarId?: string;
  /** Only for iOS, which creates the calendar if necessary. */
  calendarName?: string;
}

interface Calendar {
  hasReadPermission(success: (allowed: boolean) => void, fail: Fail): void;
  requestReadPermission(success: () => void, fail: Fail): void;
  listCalendars(success: (calendars: { id: string; name: string }[]) => void, fail: Fail): void;
  createCalendar(name: string, success: () => void, fail: Fail): void;
  findEvent(...args: [...Fields, (events: StoredEvent[] | null) => void, Fail]): void;
  listEventsInRange(start: Date, end: Date, success: (events: ListedEvent[] | null) => void, fail: Fail): void;
  createEventWithOptions(...args: [...Fields, EventOptions, (id: string) => void, Fail]): void;
  createEventInteractivelyWithOptions(...args: [...Fields, EventOptions, () => void, Fail]): void;
  deleteEventById(id: string, from: null, success: () => void, fail: Fail): void;
}

const plugin = () => (window as { plugins?: { calendar?: Calendar } }).plugins!.calendar!;
const fields = ({ title, location, notes, startDate, endDate }: CalendarEvent): Fields => [title, location, notes, startDate, endDate];

const SECOND = 1_000;
const DAY = 86_400_000;

/** Finds events whose title contains this title, and that are in progress during the second after `time`. */
const during = (time: number, title: string) =>
  new Promise<StoredEvent[]>((resolve, reject) =>
    plugin().findEvent(title, '', '', new Date(time), new Date(time + SECOND), (events) => resolve(events ?? []), reject),
  );

/** The phone's own calendar. */
export const CalendarPlugin = {
  /** Only for an iPhone, like the next method. Android's permissions have their own plugin. */
  isAllowed: () => new Promise<boolean>((resolve, reject) => plugin().hasReadPermission(resolve, reject)),
  /** The phone asks the patient, but never again after a refusal. */
  requestAccess: () =>
    new Promise<boolean>((resolve) =>
      plugin().requestReadPermission(
        () => resolve(true),
        () => resolve(false),
      ),
    ),
  calendars: () => new Promise<{ id: string; name: string }[]>((resolve, reject) => plugin().listCalendars(resolve, reject)),
  createCalendar: (name: string) => new Promise<void>((resolve, reject) => plugin().createCalendar(name, resolve, reject)),
  /**
   * The search returns the start only as text, in a format that depends on the iPhone's clock settings. So the result is
   * every event that is in progress at this time, and was not in progress a moment before.
   */
  async findStartingAt(start: Date, title: string): Promise<StoredEvent[]> {
    const earlier = await during(start.getTime() - 2 * SECOND, title);
    return (await during(start.getTime(), title)).filter(({ id }) => !earlier.some((other) => other.id === id));
  },
  /** Only for Android, which lists only events that also end within the range. */
  async listStartingAt(start: Date): Promise<StoredEvent[]> {
    const events = await new Promise<ListedEvent[] | null>((resolve, reject) =>
      plugin().listEventsInRange(start, new Date(start.getTime() + DAY), resolve, reject),
    );
    return (events ?? [])
      .filter(({ dtstart }) => dtstart === start.getTime())
      .map(({ event_id, title, eventLocation }) => ({ id: event_id, title, location: eventLocation }));
  },
  /** Resolves with the phone's id of the new entry. */
  create: (event: CalendarEvent, options: EventOptions = {}) =>
    new Promise<string>((resolve, reject) => plugin().createEventWithOptions(...fields(event), options, resolve, reject)),
  /** Opens the phone's own editor with these values. */
  edit: (event: CalendarEvent, options: EventOptions = {}) =>
    new Promise<void>((resolve, reject) => plugin().createEventInteractivelyWithOptions(...fields(event), options, resolve, reject)),
  /** Without a start date, the plugin deletes only this event. */
  delete: (id: string) => new Promise<void>((resolve, reject) => plugin().deleteEventById(id, null, resolve, reject)),
};
