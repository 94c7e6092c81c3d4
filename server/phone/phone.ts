import { readFileSync } from 'node:fs';

export interface Evento {
  id: string;
  calendario: string;
  title: string;
  location: string;
  notes: string;
  /** Milliseconds. */
  start: number;
  end: number;
  firstReminderMinutes: number | null;
}

/** A notice as the push service hands it to the app. */
export interface Aviso {
  message?: string;
  count?: number;
  additionalData?: Record<string, unknown>;
}

type Answer = (...args: any[]) => unknown;

const [READ, WRITE] = ['READ_CALENDAR', 'WRITE_CALENDAR'];
/** The permissions that the calendar plugin itself asks Android for. The phone's own editor needs none. */
const CALENDAR_NEEDS: Record<string, string[]> = {
  'Calendar.listCalendars': [READ],
  'Calendar.findEvent': [READ],
  'Calendar.listEventsInRange': [READ],
  'Calendar.createCalendar': [READ, WRITE],
  'Calendar.createEvent': [READ, WRITE],
  'Calendar.deleteEventById': [WRITE],
};
/** What the plugin says on an iPhone that lets the app into no calendar. */
const NO_CALENDAR = 'No default calendar found. Is access to the Calendar blocked for this app?';
/** The folders in which people see their files. */
const SHARED = /^file:\/\/\/storage\//;
const LEGACY_STORAGE = 'android:requestLegacyExternalStorage="true"';
/** Milliseconds that the phone takes to look into its calendar, and to write an entry. */
const CALENDAR_TAKES = 40;
/** Milliseconds after which an entry is there that was saved in the phone's own editor: the app is told sooner. */
const EDITOR_TAKES = 700;
/** Plugins that work on one system only, although their script is in the page on both. */
const ONLY_ON: Record<string, string> = { TouchID: 'ios', FingerprintAuth: 'android' };

/**
 * A simulated phone. The page's `cordova.js` offers what the hybrid shell would offer, and asks this object for every answer.
 * The object outlives a restart of the app, as a phone does. Its fields and `calls` show what the app did.
 */
export class Phone {
  platform: 'android' | 'ios' = 'android';
  /** Of the operating system. */
  version = '14';
  readonly uuid = crypto.randomUUID();
  /** Of the installed app: the version that people read, and the store's running number. */
  appVersion = '1.0.0';
  appCode = 1;
  /** "none" without a network. */
  connection = 'wifi';
  /** The sensor, or null when the phone cannot use one. */
  sensor: 'touch' | 'face' | null = 'touch';
  /** True with Android's older way to keep a password behind a finger. Newer phones offer only the newer way. */
  encryption = false;
  /** What the person does when asked for the finger or the face. */
  prompt: 'accept' | 'cancel' | 'fail' = 'accept';
  notices = true;
  /** Notices that wait for the app, when one of them has started it. */
  waiting: Aviso[] = [];
  badge = 0;
  /** Android permissions by their short names. `grants` says whether the person grants the ones that the app asks for. */
  granted = new Set<string>(['RECORD_AUDIO', 'CAMERA', 'MODIFY_AUDIO_SETTINGS']);
  grants = true;
  brightness = 0.4;
  /** True when the health service's other apps are installed. */
  otherApps = false;

  readonly secureStorage = new Map<string, string>();
  readonly calendars = [{ id: '1', name: 'Personal' }];
  readonly events: Evento[] = [];
  /** Files by their address. The address of a folder ends with "/". */
  readonly files = new Map<string, Buffer | null>([
    ['file:///storage/emulated/0/', null],
    ['file:///storage/emulated/0/Documents/', null],
    ['file:///storage/emulated/0/Download/', null],
    ['file:///data/app/files/', null],
  ]);
  /** Everything that the app has asked of the phone, the earliest first. */
  readonly calls: { action: string; args: any[] }[] = [];
  /** Answers in place of the phone's own: `phone.answers['Calendar.listCalendars'] = () => { throw 'no'; }` */
  answers: Record<string, Answer> = {};

  /** The number of calls that the calendar has received. */
  private calendarCalls = 0;

  called = (action: string) => this.calls.filter((call) => call.action === action).map(({ args }) => args);

  /** An error that this throws reaches the app as the plugin's error. */
  async exec(action: string, args: any[]): Promise<unknown> {
    this.calls.push({ action, args });
    if ((ONLY_ON[action.split('.')[0]] ?? this.platform) !== this.platform) throw 'Class not found';
    if (this.platform === 'android') this.require(CALENDAR_NEEDS[action] ?? []);
    else if (CALENDAR_NEEDS[action] && !this.granted.has(READ)) throw NO_CALENDAR;
    if (action.startsWith('File.') && SHARED.test(args[0])) this.requireShared();
    const answer = this.answers[action] ?? this.own[action];
    if (!action.startsWith('Calendar.')) return answer?.(...args);
    const call = ++this.calendarCalls;
    await new Promise((resolve) => setTimeout(resolve, CALENDAR_TAKES));
    const value = await answer(...args);
    // Android's plugin remembers only its last caller, and gives that one all its answers.
    return this.platform === 'android' && call < this.calendarCalls ? new Promise(() => undefined) : value;
  }

  /** A person who has allowed one use of the calendar is not asked about the other. */
  private require(permissions: string[]): void {
    const allowed = this.grants || this.granted.has(READ) || this.granted.has(WRITE);
    if (permissions.length && !allowed) throw 'Please allow access to the Calendar and try again.';
    for (const permission of permissions) this.granted.add(permission);
  }

  private refused = false;

  /** An iPhone asks once. After a no only its settings open the calendar. */
  private askForCalendar(): void {
    if (this.grants && !this.refused) this.granted.add(READ);
    this.refused = !this.granted.has(READ);
    if (this.refused) throw null;
  }

  /** Android 10 keeps an app out of these folders unless the app's manifest asks for the older way. */
  private requireShared(): void {
    const refuses = parseInt(this.version) === 10 && !readFileSync('phone/config.xml', 'utf8').includes(LEGACY_STORAGE);
    if (refuses) throw { code: 6 };
  }

  /** From version 13 on, Android refuses the storage permissions without a question. */
  private request(names: string[]): { hasPermission: boolean } {
    const askable = names.filter((name) => !name.endsWith('_STORAGE') || parseInt(this.version) < 13);
    if (this.grants) for (const name of askable) this.granted.add(name);
    return { hasPermission: names.every((name) => this.granted.has(name)) };
  }

  /** @param locked the plugin's answer after too many fingers that the phone does not know */
  private ask(cancelled: unknown, locked: unknown): void {
    if (this.prompt === 'cancel') throw cancelled;
    if (this.prompt === 'fail') throw locked;
  }

  /** The events that contain the texts and overlap the time. */
  private find = ({ title, location, notes, start, end }: Evento) =>
    this.events
      .filter((e) => e.title.includes(title) && e.location.includes(location) && e.notes.includes(notes) && e.start <= end && e.end >= start)
      .map((e) => ({ id: e.id, title: e.title, location: e.location, message: e.notes }));

  private nextEvent = 1;

  private createCalendar(name: string): string {
    const known = this.calendars.find((calendar) => calendar.name === name);
    if (known) return known.id;
    return this.calendars[this.calendars.push({ id: String(this.calendars.length + 1), name }) - 1].id;
  }

  private add(event: Evento, options: Partial<Evento> & { calendarId?: string; calendarName?: string } = {}): string {
    const id = String(this.nextEvent++);
    const calendario = options.calendarName ? this.createCalendar(options.calendarName) : (options.calendarId ?? this.calendars[0].id);
    this.events.push({ ...event, id, calendario, firstReminderMinutes: options.firstReminderMinutes ?? null });
    return id;
  }

  private readonly own: Record<string, Answer> = {
    'Phone.set': (properties) => void Object.assign(this, properties),

    'Device.getInfo': () => ({ platform: this.platform === 'ios' ? 'iOS' : 'Android', version: this.version, uuid: this.uuid }),
    'AppVersion.getVersionNumber': () => this.appVersion,
    'AppVersion.getVersionCode': () => (this.platform === 'ios' ? String(this.appCode) : this.appCode),
    'Connection.getType': () => this.connection,

    'Permissions.checkPermission': (name) => ({ hasPermission: this.granted.has(name) }),
    'Permissions.requestPermission': (name) => this.request([name]),
    'Permissions.requestPermissions': (names) => this.request(names),

    'SecureStorage.get': (key) => {
      if (!this.secureStorage.has(key)) throw { message: `Key [${key}] not found` };
      return this.secureStorage.get(key);
    },
    'SecureStorage.set': (key, value) => void this.secureStorage.set(key, value),
    'SecureStorage.remove': (key) => void this.secureStorage.delete(key),

    'TouchID.isAvailable': () => {
      if (!this.sensor) throw { code: -7, localizedDescription: 'No identities are enrolled.' };
      return this.sensor;
    },
    'TouchID.verify': () => this.ask({ code: -2, localizedDescription: 'Canceled by user.' }, { code: -1, localizedDescription: 'Too many tries.' }),
    'Fingerprint.isAvailable': () => {
      if (!this.sensor) throw { code: -106, message: 'No enrolled biometrics' };
      return this.sensor === 'face' ? 'face' : 'finger';
    },
    'Fingerprint.show': () => this.ask({ code: -108, message: 'Dismissed' }, { code: -111, message: 'Too many tries' }),
    'FingerprintAuth.isAvailable': () => ({ isAvailable: this.encryption, isHardwareDetected: true, hasEnrolledFingerprints: this.encryption }),
    'FingerprintAuth.encrypt': ({ password }) => {
      this.ask('FINGERPRINT_CANCELLED', 'FINGERPRINT_ERROR');
      return { withFingerprint: true, token: Buffer.from(password).toString('hex') };
    },
    'FingerprintAuth.decrypt': ({ token }) => {
      this.ask('FINGERPRINT_CANCELLED', 'FINGERPRINT_ERROR');
      return { withFingerprint: true, password: Buffer.from(token, 'hex').toString() };
    },

    'PushNotification.hasPermission': () => ({ isEnabled: this.notices }),
    'PushNotification.init': () => ({ registrationId: `push-${this.uuid}`, waiting: this.waiting.splice(0) }),
    'PushNotification.setApplicationIconBadgeNumber': (badge) => (this.badge = badge),

    'Calendar.hasReadPermission': () => this.granted.has(READ),
    'Calendar.requestReadPermission': () => this.askForCalendar(),
    'Calendar.listCalendars': () => this.calendars,
    'Calendar.createCalendar': (name) => this.createCalendar(name),
    'Calendar.findEvent': (event) => this.find(event),
    'Calendar.listEventsInRange': (start, end) =>
      this.events
        .filter((event) => event.start >= start && event.end <= end)
        .map((event) => ({ event_id: event.id, title: event.title, eventLocation: event.location, dtstart: event.start, dtend: event.end })),
    'Calendar.createEvent': (event, options) => this.add(event, options),
    // Android's editor takes no reminder from the app: the person sets it there. It answers the same when they go back without saving.
    'Calendar.createEventInteractively': (event) => void setTimeout(() => this.add(event), EDITOR_TAKES),
    'Calendar.deleteEventById': (id) => {
      const place = this.events.findIndex((event) => event.id === id);
      if (place < 0) throw 'Could not find event.';
      this.events.splice(place, 1);
    },

    'File.exists': (address) => this.files.has(address),
    'File.list': (folder) => [...this.files.keys()].filter((address) => address !== folder && /^[^/]+\/?$/.test(address.slice(folder.length))),
    'File.write': (address, base64) => void this.files.set(address, base64 === null ? null : Buffer.from(base64, 'base64')),

    'File.copy': (from, to) => void this.files.set(to, this.files.get(from) ?? null),

    'Camera.getPicture': () => {
      throw 'No Image Selected';
    },
    'StartApp.check': () => {
      if (!this.otherApps) throw 'Not installed';
    },
    'ActionSheet.show': ({ buttonLabels }) => buttonLabels.length,
    'Brightness.get': () => String(this.brightness),
    'Brightness.set': (value) => void (this.brightness = value),
  };
}
