type Fail = (error: unknown) => void;
type Fields = [title: string, location: string, notes: string, start: Date, end: Date];

/** An appointment as the phone's calendar takes it. */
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
  /** Its notes. */
  message?: string;
}

/** The same, as Android lists it. */
interface ListedEvent {
  event_id: string;
  title: string;
  eventLocation: string;
  dtstart: number;
}

export interface EventOptions {
  firstReminderMinutes?: number | null;
  /** Android. */
  calendarId?: string;
  /** iOS, which makes the calendar if need be. */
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

/** Events whose title holds this one and that are under way in the second that begins then. */
const during = (time: number, title: string) =>
  new Promise<StoredEvent[]>((resolve, reject) =>
    plugin().findEvent(title, '', '', new Date(time), new Date(time + SECOND), (events) => resolve(events ?? []), reject),
  );

/** The phone's own calendar. */
export const CalendarPlugin = {
  /** On an iPhone, as is the next: Android's permissions have a plugin of their own. */
  isAllowed: () => new Promise<boolean>((resolve, reject) => plugin().hasReadPermission(resolve, reject)),
  /** The phone asks the patient, and no second time after a no. */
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
   * The search tells a start only as a text, in a form that follows the iPhone's clock settings. So: what is under way
   * then, and was not a moment before.
   */
  async findStartingAt(start: Date, title: string): Promise<StoredEvent[]> {
    const earlier = await during(start.getTime() - 2 * SECOND, title);
    return (await during(start.getTime(), title)).filter(({ id }) => !earlier.some((other) => other.id === id));
  },
  /** Android, which lists only what also ends within the range. */
  async listStartingAt(start: Date): Promise<StoredEvent[]> {
    const events = await new Promise<ListedEvent[] | null>((resolve, reject) =>
      plugin().listEventsInRange(start, new Date(start.getTime() + DAY), resolve, reject),
    );
    return (events ?? [])
      .filter(({ dtstart }) => dtstart === start.getTime())
      .map(({ event_id, title, eventLocation }) => ({ id: event_id, title, location: eventLocation }));
  },
  /** Gives the phone's id of the new entry. */
  create: (event: CalendarEvent, options: EventOptions = {}) =>
    new Promise<string>((resolve, reject) => plugin().createEventWithOptions(...fields(event), options, resolve, reject)),
  /** Opens the phone's own editor, filled in. */
  edit: (event: CalendarEvent, options: EventOptions = {}) =>
    new Promise<void>((resolve, reject) => plugin().createEventInteractivelyWithOptions(...fields(event), options, resolve, reject)),
  /** Without a day to begin from, it is this event and no other. */
  delete: (id: string) => new Promise<void>((resolve, reject) => plugin().deleteEventById(id, null, resolve, reject)),
};
