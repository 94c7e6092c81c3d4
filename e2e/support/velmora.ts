import { expect, test as base, type Page } from '@playwright/test';
import type { Aviso, Phone } from '@server/phone/phone';
import { start, type Velmora } from '@server/velmora';
import type { Fault, Options } from '@server/world/world';

/** The health service of one test. */
export class Service {
  /** Set by a test that makes the app report an error. */
  expectReports = false;

  constructor(readonly server: Velmora) {}

  received = (operation: string) => this.server.received(operation);
  answer = (operation: string, fault: Fault) => this.server.answer(operation, fault);
  heal = (operation: string) => this.server.heal(operation);

  address = (path = 'index.aspx') => `${this.server.origin}/Velmora/${path}`;

  /** Stops the service, and fails the test if the app asked for an unknown operation or reported an unexpected error. */
  async stop(): Promise<void> {
    await this.server.stop();
    expect(this.server.unknown, 'operations that the service does not know').toEqual([]);
    const reports = this.expectReports ? [] : this.received('setError').map(({ body }) => body.error.errorMessage);
    expect(reports, 'errors that the app reported').toEqual([]);
  }
}

/** The health service and the ways in which its patients enter, with a window of Chromium. */
export class Site extends Service {
  constructor(
    server: Velmora,
    readonly page: Page,
  ) {
    super(server);
  }

  /**
   * Opens the phone app, on a device with these properties: `velmora.phone({ platform: 'ios', sensor: 'face' })`.
   * `velmora.device` is the device itself, and holds what the app printed, opened or stored.
   */
  async phone(device: Partial<Phone> = {}, firstStart = false): Promise<Page> {
    Object.assign(this.device, device);
    await this.page.setViewportSize({ width: 375, height: 760 });
    if (!firstStart) await this.page.addInitScript(leido);
    await this.page.goto(`${this.server.origin}/phone/${this.device.platform}/www/`);
    return this.page;
  }

  get device(): Phone {
    return this.server.phone;
  }

  /** Sends a notice to the phone while the app runs. */
  push = (notice: Aviso) => this.page.evaluate((n) => (window as any).falsePhone.push(n), notice);
  /** Sends "backbutton", "pause" or "resume". */
  deviceEvent = (name: string) => this.page.evaluate((n) => (window as any).falsePhone.event(n), name);
  /** Puts the phone away for these seconds: no part of the app runs, and the clock goes on. */
  sleep = (seconds: number) => this.page.evaluate((s) => (window as any).falsePhone.sleep(s), seconds);
  /** Sets the network: "none", "wifi" or "4g". */
  network = (type: string) => this.page.evaluate((t) => (window as any).falsePhone.network(t), type);

  /** Signs a test person in on the phone, with code and password. */
  async signInPhone(persona = 'completa', route = ''): Promise<Page> {
    const { datos, password } = this.server.paciente(persona);
    await this.page.getByLabel('KELNU').fill(datos.kelnu);
    await this.page.getByLabel('Contraseña', { exact: true }).fill(password);
    await this.page.getByRole('button', { name: 'Entrar' }).click();
    await expect(this.page.locator('app-header')).toBeVisible();
    if (!route) return this.page;
    // Waits for the first page, which would otherwise open after the one that is asked for.
    await this.page.waitForURL(({ hash }) => hash !== '#/login');
    const titulo = await this.page.title();
    await this.page.evaluate((path) => void (location.hash = path), route);
    await expect(this.page).not.toHaveTitle(titulo);
    return this.page;
  }

  /** Signs a test person in on the web and opens a page, as a link to it would. */
  async signIn(persona = 'completa', route = ''): Promise<Page> {
    await this.page.goto(this.address());
    await this.page.locator(`a:has(code:text-is("${persona}"))`).click();
    await expect(this.page.locator('#loading')).toBeHidden();
    if (route) await this.go(route);
    return this.page;
  }

  /** Opens a menu of the frame by its button's id, and chooses in it: `velmora.choose('user', 'Salir')`. */
  async choose(menu: 'user' | 'language' | 'inicio' | 'informacion' | 'covid' | 'comunicacion' | 'servicios', entry: string): Promise<void> {
    await this.page.locator(`#${menu}-dropdown`).click();
    await this.page.getByRole('menuitem', { name: entry, exact: true }).click();
  }

  /** Moves inside the running app, as its own links do, and waits until the page is drawn: the requested one, or the one that a guard chose. */
  async go(route: string): Promise<void> {
    // After a reload, the start opens a page of its own choice, which would replace this one.
    await this.page.locator('router-outlet + *').first().waitFor({ state: 'attached' });
    await this.page.evaluate(seguirEnlace, route);
    // The router writes its number into the history entry at the end of every navigation. The page is drawn by the next frame.
    await this.page.waitForFunction(llegado, route);
    await this.page.evaluate(() => new Promise(requestAnimationFrame));
  }
}

/** Changes the address as a link of the app does. Runs in the page. */
export function seguirEnlace(ruta: string): void {
  if (history.state?.ruta === ruta) return;
  // The router counts its entries, so that it finds the way back from a refused page.
  const state = { ruta, ɵrouterPageId: (history.state?.ɵrouterPageId ?? 0) + 1 };
  history.pushState(state, '', ruta.slice(1));
  dispatchEvent(new PopStateEvent('popstate', { state }));
}

/** True once the navigation has ended. Answers "Salir" if the app asks about a filled-in form. Runs in the page. */
export function llegado(ruta: string): boolean {
  const salir = [...document.querySelectorAll<HTMLElement>('dialog .btn-danger')].find(({ innerText }) => /^(Salir|Irten)$/.test(innerText));
  salir?.click();
  return !salir && (history.state?.ruta !== ruta || !!history.state.navigationId);
}

/** Signs in with a browser in which Basque was chosen before. */
export async function enEuskera(velmora: Site, persona: string, route: string): Promise<Page> {
  await velmora.page.addInitScript(() => localStorage.setItem('language', 'eu'));
  return velmora.signIn(persona, route);
}

/** The token in the device's database, with which a new tab starts. */
export const tokenGuardado = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<string | undefined>((resolve) => {
        const open = indexedDB.open('VLM');
        open.onsuccess = () => {
          const read = open.result.transaction('keyvaluepairs').objectStore('keyvaluepairs').get('accessToken');
          read.onsuccess = () => resolve(read.result);
        };
      }),
  );

/** Marks the notices of the first start as read, as for a patient who has used the app before. */
export function leido(): void {
  if (sessionStorage.getItem('privacidad')) return;
  for (const key of ['privacidad', 'modoAperturaOtrasApps', 'noMostrarVincularHuella']) localStorage.setItem(key, 'true');
}

/** Opens each window at its final place. On a busy machine a press could begin before the window slides in, and end beside its target. */
function sinDeslizar(): void {
  const estilo = new CSSStyleSheet();
  estilo.replaceSync('.dialogo[open] { animation: none }');
  document.adoptedStyleSheets = [estilo];
}

export const test = base.extend<{ velmora: Site; server: Options }>({
  server: [{}, { option: true }],
  context: async ({ context }, use) => {
    await context.addInitScript(sinDeslizar);
    await use(context);
  },
  velmora: async ({ page, server }, use) => {
    const site = new Site(await start(server), page);
    await use(site);
    await site.stop();
  },
});
