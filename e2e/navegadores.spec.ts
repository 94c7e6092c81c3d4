/*
 * Runs the app in a browser from which features missing in the oldest supported browsers have been
 * removed. The supported versions come from `.browserslistrc`, the compatibility data turns them
 * into a list of names, and `age` has `forget` delete those names in the page and in its workers
 * before any of the app's code runs.
 */
import { readFileSync } from 'node:fs';
import bcd, { type BrowserName, type Identifier } from '@mdn/browser-compat-data/forLegacyNode';
import { expect, pulsar, test, ventana, type Page } from './support';

/**
 * A line such as "iOS >= 15" becomes ['safari_ios', 15]. Lines of another form are skipped.
 */
const OLDEST = [...readFileSync('.browserslistrc', 'utf8').matchAll(/^(\w+) >= (.+)$/gm)].map(
  ([, name, version]) => [(name === 'iOS' ? 'safari_ios' : name.toLowerCase()) as BrowserName, Number(version)] as const,
);

/** True when at least one of the oldest browsers does not have the feature. */
const isNewer = ({ __compat }: Identifier) =>
  OLDEST.some(([browser, version]) => {
    // '≤79' counts as 79. A missing version, null or false becomes NaN, and NaN <= version is
    // false, so it counts as not there.
    const by = (then: unknown) => parseFloat(String(then).replace('≤', '')) <= version;
    const support = [__compat?.support[browser] ?? []].flat();
    return __compat && !support.some((s) => by(s.version_added) && !by(s.version_removed) && !s.flags && !s.prefix && !s.alternative_name);
  });

/** `['CloseWatcher']`, or `['HTMLElement', 'popover']` if only the member is newer. */
const NEWER = [bcd.api, bcd.javascript.builtins].flatMap((globals) =>
  Object.entries<Identifier>(globals).flatMap(([name, feature]): [string, string?][] => {
    // An object that is newer as a whole needs no list of its members.
    if (isNewer(feature)) return [[name]];
    return Object.entries(feature as Record<string, Identifier>)
      .filter(([member, inside]) => member !== '__compat' && isNewer(inside))
      .map(([member]) => [name, member]);
  }),
);

/** Removes the newer features. Runs in the page, and in its threads. */
function forget(newer: typeof NEWER): void {
  const scope = globalThis as any;
  for (const [name, member = name] of newer) {
    // Members of `Window` are globals, so they are deleted from the global scope itself.
    const owner = member === name || name === 'Window' ? scope : scope[name];
    const [, symbol, key, isStatic] = /^(@@)?(.+?)(_static)?$/.exec(member)!;
    const place = isStatic ? owner : (owner?.prototype ?? owner);
    if (place) Reflect.deleteProperty(place, symbol ? (Symbol as any)[key] : key);
  }
  if (!scope.document) return;
  // A template can use `popover` without any script, so the attribute is ignored too.
  const setAttribute = Element.prototype.setAttribute;
  Element.prototype.setAttribute = function (name, value) {
    if (!name.startsWith('popover')) setAttribute.call(this, name, value);
  };
}

/** Chromium without every feature that one of the oldest browsers lacks. */
async function age(page: Page): Promise<void> {
  // The function travels as source text, so it may not use anything from this module except its
  // argument.
  const script = `(${forget})(${JSON.stringify(NEWER)});`;
  await page.addInitScript(script);
  // Init scripts do not run in workers, so the script is put in front of the worker's own code.
  await page.route('**/worker-*.js', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: script + (await response.text()) });
  });
}

test('on the oldest browsers a report opens, and an explanation opens and closes', async ({ velmora, page }) => {
  // Must precede the sign-in, since an init script works only for pages loaded afterwards.
  await age(page);
  await velmora.signIn('completa', '/informes');
  await pulsar(page, 'Historia Clínica Resumida');
  const informe = ventana(page, 'Historia Clínica Resumida');
  await expect(informe.locator('canvas')).toContainText('Antecedentes');
  await pulsar(informe, 'Cerrar');

  await velmora.go('/citas');
  const texto = page.getByText('No tienes que acudir al Centro de Salud').first();
  const ayuda = page.getByRole('button', { name: 'Cita no presencial' }).first();
  await expect(ayuda).toBeVisible();
  await expect(texto).toBeHidden();
  await ayuda.click();
  await expect(texto).toBeVisible();
  await ayuda.click();
  await expect(texto).toBeHidden();
});
