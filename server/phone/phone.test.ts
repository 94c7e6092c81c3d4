/*
 * Compares the shell's configuration with what the rest of the app relies on, without a browser or
 * a device. The configuration is read once as plain text, and the tests search it with regular
 * expressions. One test runs the simulated phone's script in a sandbox and looks at which globals
 * it leaves behind; the others hold the configuration against the supported browsers, the settings
 * and the page's content policy.
 */
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';
import { runInNewContext } from 'node:vm';
import { comunes } from '@env/comunes';

const read = (path: string) => readFileSync(new URL(path, import.meta.url), 'utf8');
const shell = read('../../phone/config.xml');
/**
 * Gives the first capture group of each match, or an empty list. The pattern needs the `g` flag,
 * since `matchAll` throws without it.
 */
const all = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map(([, found]) => found);

/** The plugin that brings each global, as its own manifest says. */
const PLUGIN_OF: Record<string, string> = {
  device: 'cordova-plugin-device',
  Fingerprint: 'cordova-plugin-fingerprint-aio',
  FingerprintAuth: 'cordova-plugin-android-fingerprint-auth',
  Keyboard: 'cordova-plugin-ionic-keyboard',
  PushNotification: '@havesource/cordova-plugin-push',
  resolveLocalFileSystemURL: 'cordova-plugin-file',
  SecureStorage: 'cordova-plugin-secure-storage-echo',
  startApp: 'com.lampa.startapp',
  StatusBar: 'cordova-plugin-statusbar',
  'navigator.camera': 'cordova-plugin-camera',
  'navigator.connection': 'cordova-plugin-network-information',
  'plugins.actionsheet': 'cordova-plugin-actionsheet',
  'plugins.calendar': 'cordova-plugin-calendar',
  'plugins.touchid': 'cordova-plugin-touch-id',
  'cordova.file': 'cordova-plugin-file',
  'cordova.getAppVersion': 'cordova-plugin-app-version',
  'cordova.InAppBrowser': 'cordova-plugin-inappbrowser',
  'cordova.plugins.brightness': 'cordova-plugin-brightness',
  'cordova.plugins.fileOpener2': 'cordova-plugin-file-opener2',
  'cordova.plugins.permissions': 'cordova-plugin-android-permissions',
  'cordova.plugins.printer': 'cordova-plugin-printer',
  'cordova.plugins.settings': 'cordova-open-native-settings',
};
/** `navigator.app` is the shell's own; tests control the phone through `falsePhone`. */
const OF_NO_PLUGIN = ['navigator.app', 'falsePhone'];
const SHARED = ['navigator', 'plugins', 'cordova', 'cordova.plugins'];

/**
 * Walks into the shared holders and reports anything else by its dotted path without looking
 * inside: `camera` under `navigator` becomes `navigator.camera`.
 */
const globals = (holder: object, prefix = ''): string[] =>
  Object.getOwnPropertyNames(holder).flatMap((key) =>
    SHARED.includes(prefix + key) ? globals(Reflect.get(holder, key), `${prefix}${key}.`) : [prefix + key],
  );

test('the false phone offers only what the plugins of the installed app bring', () => {
  const window = { navigator: {} };
  const document = { baseURI: 'https://localhost/', addEventListener: () => undefined };
  // `window.navigator` and `navigator` are one object, so additions through either are found. The
  // `fetch` never settles, so nothing that waits for an answer goes on.
  runInNewContext(read('cordova.js'), { window, navigator: window.navigator, document, URL, fetch: () => new Promise(() => undefined) });
  const installed = all(shell, /<plugin name="([^"]+)"/g);
  // A global without an entry in `PLUGIN_OF` looks up `undefined`, which is never installed, so it
  // is reported too.
  const unfounded = globals(window).filter((name) => !OF_NO_PLUGIN.includes(name) && !installed.includes(PLUGIN_OF[name]));
  assert.deepEqual(unfounded, []);
});

test('the app is offered only to iPhones on which its pages work', () => {
  const [oldest] = all(read('../../.browserslistrc'), /^iOS >= (.+)$/gm);
  assert.deepEqual(all(shell, /name="deployment-target" value="([^"]+)"/g), [oldest]);
});

// In the simulation the health service and the page share an origin, so no browser test would notice a missing host.
test("the shell and the page's policy allow the hosts of the settings, and no other", () => {
  const origins = (...addresses: string[]) => new Set(addresses.map((address) => new URL(address).origin));
  const scripts = [comunes.reunionesScript, comunes.captchaScript];
  const hosts = origins(comunes.phoneapp.serverDomain, comunes.phoneapp.preproduccion, comunes.reuniones, ...scripts);
  // Reads from the directive's name to the next semicolon. A missing directive throws and fails
  // the test; one without https sources gives an empty set, because `match` returns null.
  const allowed = (directive: string) => new Set(new RegExp(`${directive} [^;]+`).exec(read('../../src/index.phone.html'))![0].match(/https:\S+/g));
  assert.deepEqual(allowed('script-src'), origins(...scripts));
  assert.deepEqual(allowed('connect-src'), hosts);
  // The address of a centre's picture comes from the server.
  assert.deepEqual(allowed('img-src'), origins(comunes.phoneapp.serverDomain, comunes.phoneapp.preproduccion));
  // Sets ignore order and repetition, but one additional origin, a wildcard included, fails here.
  assert.deepEqual(new Set(all(shell, /<access origin="([^"]+)"/g)), hosts);
  assert.doesNotMatch(shell, /<allow-navigation/);
});
