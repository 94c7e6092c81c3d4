/*
 * What the hybrid shell and the plugins of phone/config.xml put into the app's page, as globals and events, and nothing
 * more (phone.test.ts). Every answer comes from the false phone (phone.ts).
 */
(function () {
  // Sends one plugin call to the false phone, with the arguments as a JSON array, at an address
  // relative to the page. The answer's `error` is thrown as it came, not wrapped in an Error, so a
  // plugin's failure function receives exactly what the phone sent.
  async function ask(action, ...args) {
    const response = await fetch('exec/' + action, { method: 'POST', body: JSON.stringify(args) });
    const { value, error } = await response.json();
    // Compared with undefined, so that a failure of null, 0 or an empty text still counts as one.
    if (error !== undefined) throw error;
    return value;
  }
  /** A plugin answers through two functions: the first for success, the second for a failure. */
  const answer = (promise, success, fail) =>
    void promise.then(
      (value) => success?.(value),
      (error) => fail?.(error),
    );

  /* The shell also calls a listener that is added after "deviceready". */
  let ready = false;
  // Kept before the method is replaced. The replacement and the start-up code below both register
  // through it.
  const listen = document.addEventListener.bind(document);
  document.addEventListener = (name, listener, options) => {
    // The timeout lets the code that adds the listener finish first, as it would with a real
    // event.
    if (name === 'deviceready' && ready) setTimeout(() => listener(new Event(name)));
    else listen(name, listener, options);
  };

  // Filled in place before "deviceready", so a reference that the app took earlier sees the data
  // too.
  window.device = {};
  const connection = { type: 'unknown' };
  // Defined on `navigator` itself, because a browser may have its own read-only `connection`.
  // Later changes of network alter this same object.
  Object.defineProperty(navigator, 'connection', { value: connection, configurable: true });

  // These calls pass no functions to `answer`, which still handles a rejection, so a failure here
  // stays silent.
  window.StatusBar = Object.fromEntries(
    ['styleDefault', 'styleLightContent', 'overlaysWebView', 'backgroundColorByHexString', 'show', 'hide'].map((name) => [
      name,
      (value) => answer(ask('StatusBar.' + name, value)),
    ]),
  );
  window.Keyboard = Object.fromEntries(
    ['hide', 'show', 'setResizeMode', 'hideFormAccessoryBar'].map((name) => [name, (value) => answer(ask('Keyboard.' + name, value))]),
  );
  // The place of the options differs between plugins: last here, first in `Fingerprint.show`.
  // These orders are the interface that the app calls, so they can't be made uniform.
  navigator.camera = { getPicture: (success, fail, options) => answer(ask('Camera.getPicture', options), success, fail) };
  navigator.app = { exitApp: () => answer(ask('App.exitApp')) };

  // Used with `new`. The constructor reports through its functions whether the store is open. The
  // namespace goes only with `init`, while the later calls send the key alone.
  window.SecureStorage = function (success, fail, namespace) {
    answer(ask('SecureStorage.init', namespace), success, fail);
    this.get = (done, failed, key) => answer(ask('SecureStorage.get', key), done, failed);
    this.set = (done, failed, key, value) => answer(ask('SecureStorage.set', key, value), done, failed);
    this.remove = (done, failed, key) => answer(ask('SecureStorage.remove', key), done, failed);
  };
  window.Fingerprint = {
    isAvailable: (success, fail, options) => answer(ask('Fingerprint.isAvailable', options), success, fail),
    show: (options, success, fail) => answer(ask('Fingerprint.show', options), success, fail),
  };
  window.FingerprintAuth = {
    isAvailable: (success, fail) => answer(ask('FingerprintAuth.isAvailable'), success, fail),
    encrypt: (options, success, fail) => answer(ask('FingerprintAuth.encrypt', options), success, fail),
    decrypt: (options, success, fail) => answer(ask('FingerprintAuth.decrypt', options), success, fail),
    delete: (options, success, fail) => answer(ask('FingerprintAuth.delete', options), success, fail),
  };

  // Holds every `Push` that the app has made, so that `falsePhone.push` can reach them all.
  const pushes = [];
  /** Notices that came before the app listened. */
  const early = [];
  // The phone's answer comes after the constructor has returned, so handlers that the app adds
  // with `on` straight after `init` miss nothing.
  class Push {
    handlers = { registration: [], notification: [], error: [] };
    constructor(options) {
      pushes.push(this);
      answer(
        ask('PushNotification.init', options),
        ({ registrationId, waiting }) => {
          this.emit('registration', { registrationId });
          // After the registration come the notices that waited in the phone, then those in
          // `early`. `splice(0)` empties that list, so a second `Push` does not repeat them.
          for (const notice of [...waiting, ...early.splice(0)]) this.emit('notification', notice);
        },
        (error) => this.emit('error', error),
      );
    }
    on = (name, handler) => this.handlers[name].push(handler);
    /**
     * Makes a new array instead of changing the old one, so a handler that removes itself while
     * `emit` runs does not make the loop skip the next handler.
     */
    off = (name, handler) => (this.handlers[name] = this.handlers[name].filter((other) => other !== handler));
    emit = (name, event) => this.handlers[name].forEach((handler) => handler(event));
    setApplicationIconBadgeNumber = (success, fail, n) => answer(ask('PushNotification.setApplicationIconBadgeNumber', n), success, fail);
  }
  window.PushNotification = {
    init: (options) => new Push(options),
    hasPermission: (success, fail) => answer(ask('PushNotification.hasPermission'), success, fail),
  };

  // The plus sign turns dates into milliseconds, which travel as numbers in JSON. A Date would
  // arrive as text.
  const event = (title, location, notes, start, end) => ({ title, location, notes, start: +start, end: +end });
  const calendar = {
    // Gives a new object each time, so the app can change its options without touching those of
    // another event.
    getCalendarOptions: () => ({ firstReminderMinutes: 60, secondReminderMinutes: null, calendarName: null, calendarId: null }),
    hasReadPermission: (success, fail) => answer(ask('Calendar.hasReadPermission'), success, fail),
    requestReadPermission: (success, fail) => answer(ask('Calendar.requestReadPermission'), success, fail),
    listCalendars: (success, fail) => answer(ask('Calendar.listCalendars'), success, fail),
    createCalendar: (name, success, fail) => answer(ask('Calendar.createCalendar', name), success, fail),
    findEvent: (title, location, notes, start, end, success, fail) =>
      answer(ask('Calendar.findEvent', event(title, location, notes, start, end)), success, fail),
    listEventsInRange: (start, end, success, fail) => answer(ask('Calendar.listEventsInRange', +start, +end), success, fail),
    createEventWithOptions: (title, location, notes, start, end, options, success, fail) =>
      answer(ask('Calendar.createEvent', event(title, location, notes, start, end), options), success, fail),
    createEventInteractivelyWithOptions: (title, location, notes, start, end, options, success, fail) =>
      answer(ask('Calendar.createEventInteractively', event(title, location, notes, start, end), options), success, fail),
    // `from` only holds its place in the argument order; the phone is asked to delete by id.
    deleteEventById: (id, from, success, fail) => answer(ask('Calendar.deleteEventById', id), success, fail),
  };

  window.plugins = {
    calendar,
    touchid: {
      isAvailable: (success, fail) => answer(ask('TouchID.isAvailable'), success, fail),
      verifyFingerprintWithCustomPasswordFallbackAndEnterPasswordLabel: (message, label, success, fail) =>
        answer(ask('TouchID.verify', message, label), success, fail),
    },
    actionsheet: { show: (options, success, fail) => answer(ask('ActionSheet.show', options), success, fail) },
  };

  window.startApp = {
    // `set` asks the phone nothing. It keeps the target, which `check` and `start` then send.
    set: (target) => ({
      check: (success, fail) => answer(ask('StartApp.check', target), success, fail),
      start: (success, fail) => answer(ask('StartApp.start', target), success, fail),
    }),
  };

  /* Files: an entry knows only its address, and the phone holds the content. */
  const root = 'file:///';
  function entry(address) {
    const isDirectory = address.endsWith('/');
    const name = decodeURIComponent(address.replace(/\/$/, '').split('/').pop());
    // Makes `getDirectory` with the suffix '/' and `getFile` with none. The child's name is
    // encoded, so a slash within it does not lead into another folder.
    const find = (suffix) => (child, options, success, fail) => {
      const wanted = address + encodeURIComponent(child) + suffix;
      const found = ask('File.exists', wanted).then(async (exists) => {
        // Without `create`, a missing entry fails with code 1, the file plugin's code for "not
        // found".
        if (!exists && !options?.create) throw { code: 1 };
        // Null stands in place of content, so the entry exists before anything is written into it.
        if (!exists) await ask('File.write', wanted, null);
        return entry(wanted);
      });
      answer(found, success, fail);
    };
    return {
      name,
      isDirectory,
      isFile: !isDirectory,
      nativeURL: address,
      toURL: () => address,
      copyTo: (folder, newName, success, fail) => answer(ask('File.copy', address, folder.nativeURL + newName), success, fail),
      getDirectory: find('/'),
      getFile: find(''),
      createReader: () => ({
        readEntries: (success, fail) =>
          answer(
            ask('File.list', address).then((all) => all.map(entry)),
            success,
            fail,
          ),
      }),
      // Needs no answer from the phone, so `success` runs at once, before `createWriter` returns.
      createWriter: (success) => success(writer(address)),
    };
  }
  const writer = (address) => ({
    // The content travels as JSON, so the bytes are first read as a data URL. From
    // 'data:text/plain;base64,SG9sYQ==' only the part after the comma is sent. The handlers are
    // looked up when the phone answers, so the app may set `onwriteend` after calling `write`.
    write(blob) {
      const reader = new FileReader();
      reader.onload = () =>
        answer(
          ask('File.write', address, reader.result.split(',')[1]),
          () => this.onwriteend?.({}),
          (error) => this.onerror?.(error),
        );
      reader.readAsDataURL(blob);
    },
    truncate() {
      // Reports the end in a later turn, so a handler that is set just after the call is still
      // found.
      setTimeout(() => this.onwriteend?.({}));
    },
  });
  window.resolveLocalFileSystemURL = (address, success, fail) => {
    const found = ask('File.exists', address).then(async (exists) => {
      const folder = exists ? address : address + '/';
      if (exists || (await ask('File.exists', folder))) return entry(folder);
      throw { code: 1 };
    });
    answer(found, success, fail);
  };

  window.cordova = {
    getAppVersion: {
      // The version functions return promises, unlike the plugins that take two functions.
      getVersionNumber: () => ask('AppVersion.getVersionNumber'),
      getVersionCode: () => ask('AppVersion.getVersionCode'),
    },
    file: {
      applicationDirectory: new URL('..', document.baseURI).href,
      dataDirectory: root + 'data/app/files/',
      externalRootDirectory: root + 'storage/emulated/0/',
    },
    InAppBrowser: {
      open(address, target, options) {
        // The target and the options go only to the phone. In the browser the address opens in a
        // new tab that has no access to the app's window.
        answer(ask('InAppBrowser.open', address, target, options));
        window.open(address, '_blank', 'noopener');
      },
    },
    plugins: {
      permissions: {
        ...Object.fromEntries(
          [
            'WRITE_CALENDAR',
            'READ_CALENDAR',
            'WRITE_EXTERNAL_STORAGE',
            'READ_EXTERNAL_STORAGE',
            'CAMERA',
            'RECORD_AUDIO',
            'MODIFY_AUDIO_SETTINGS',
          ].map((name) => [name, name]),
        ),
        checkPermission: (name, success, fail) => answer(ask('Permissions.checkPermission', name), success, fail),
        requestPermission: (name, success, fail) => answer(ask('Permissions.requestPermission', name), success, fail),
        requestPermissions: (names, success, fail) => answer(ask('Permissions.requestPermissions', names), success, fail),
      },
      printer: { print: (content, options, done) => answer(ask('Printer.print', content, options), done) },
      fileOpener2: { open: (address, type, { success, error } = {}) => answer(ask('FileOpener2.open', address, type), success, error) },
      settings: { open: (page, success, fail) => answer(ask('Settings.open', page), success, fail) },
      brightness: {
        getBrightness: (success, fail) => answer(ask('Brightness.get'), success, fail),
        setBrightness: (value, success, fail) => answer(ask('Brightness.set', value), success, fail),
      },
    },
  };

  /*
   * Makes things happen to the phone, for tests and for the console: `falsePhone.push({ message: 'Hola' })`, `falsePhone.event('backbutton')`,
   * `falsePhone.sleep(700)` seconds, `falsePhone.set({ sensor: 'face', prompt: 'cancel' })` with any property of phone.ts.
   */
  window.falsePhone = {
    set: (properties) => ask('Phone.set', properties),
    // With at least one `Push`, all of them get the notice at once. Otherwise it waits in `early`
    // until the first one is initialised.
    push: (notice) => (pushes.length ? pushes.forEach((push) => push.emit('notification', notice)) : early.push(notice)),
    event: (name) => document.dispatchEvent(new Event(name)),
    /* The app and its timers stand still. When it wakes, the clock shows a later hour. */
    sleep(seconds) {
      // `hidden` is overridden before the events go out, so listeners already read the new state.
      const show = (visible) => {
        Object.defineProperty(document, 'hidden', { configurable: true, value: !visible });
        document.dispatchEvent(new Event('visibilitychange'));
        document.dispatchEvent(new Event(visible ? 'resume' : 'pause'));
      };
      // The app hears of the pause before the clock moves and of the return afterwards, so it can
      // measure the gap. Each call builds on the current `Date.now`: after 700 and then 300
      // seconds, the clock is 1000 seconds ahead.
      show(false);
      const now = Date.now;
      Date.now = () => now() + seconds * 1000;
      show(true);
    },
    network(type) {
      // Set before the event, so that a listener reads the new type. Any type but 'none' counts as
      // online.
      connection.type = type;
      document.dispatchEvent(new Event(type === 'none' ? 'offline' : 'online'));
    },
  };

  // Registered while the script runs, so the script has to load before the document is complete.
  // Otherwise the promise never settles and "deviceready" does not come.
  const loaded = new Promise((resolve) => listen('DOMContentLoaded', resolve));
  // "deviceready" waits for the device data, the connection type and the page, so listeners find
  // `device` and `connection` filled.
  Promise.all([ask('Device.getInfo'), ask('Connection.getType'), loaded]).then(([info, type]) => {
    Object.assign(window.device, info);
    connection.type = type;
    if (info.platform === 'iOS') {
      // On iOS the app finds neither `navigator.app` nor an external folder, and this has to be so
      // before its listeners run.
      delete navigator.app;
      window.cordova.file.externalRootDirectory = null;
    }
    // Set before the event goes out. A listener added by another one during "deviceready" would
    // miss this event, and the flag makes it run by timeout instead.
    ready = true;
    document.dispatchEvent(new Event('deviceready'));
  });
})();
