import { spawn, type ChildProcess } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';
import { createServer, type AddressInfo } from 'node:net';
import { join } from 'node:path';
import { expect, test as base } from '@playwright/test';
import { start, type Velmora } from '@server/velmora';
import type { Options } from '@server/world/world';
import { Builder, error, type WebDriver, type WebElement } from 'selenium-webdriver';
import type { Paseo } from './paseos';
import { leido, llegado, seguirEnlace, Service } from './velmora';

/** Milliseconds after which a page that does not answer counts as frozen. */
const MAX_ANSWER = 20_000;

const DOUBLE_PRESS = 500;

/** Without this style, the browser's tool bar and other parts keep the window wider than a phone. */
const NARROW = '* { min-width: 0; min-height: 0; margin: 0; border: 0; padding: 0; }';

/** Sets a time limit for every command. */
function inTime(driver: WebDriver): WebDriver {
  const executor = driver.getExecutor();
  const execute = executor.execute.bind(executor);
  executor.execute = async (command) => {
    let late!: NodeJS.Timeout;
    const silence = new Promise<never>((_, reject) => {
      late = setTimeout(() => reject(new Error(`The page has stopped answering, at "${command.getName()}"`)), MAX_ANSWER);
    });
    // A page that was closing when it was asked gives no answer, and the next page does.
    const answer = execute(command).catch((reason) => (reason instanceof error.NoSuchFrameError ? execute(command) : Promise.reject(reason)));
    return Promise.race([answer, silence]).finally(() => clearTimeout(late));
  };
  return driver;
}

/** Starts a virtual screen, and WebKit's driver on it. Each leads a group of processes, so that a page at full load ends with them. */
async function launch(folder: string): Promise<{ browser: WebDriver; processes: ChildProcess[] }> {
  mkdirSync(join(folder, 'gtk-3.0'), { recursive: true });
  writeFileSync(join(folder, 'gtk-3.0/gtk.css'), NARROW);
  const screen = spawn('Xvfb', ['-displayfd', '3', '-screen', '0', '1400x1000x24', '-nolisten', 'tcp'], {
    detached: true,
    stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
  });
  const display = await new Promise<string>((resolve, reject) => {
    let number = '';
    screen.once('error', reject);
    screen.stdio[3]!.on('data', (part) => (number += part).endsWith('\n') && resolve(number.trim()));
  });
  const port = await freePort();
  const env = {
    ...process.env,
    DISPLAY: `:${display}`,
    XDG_CONFIG_HOME: folder,
    // Without a graphics card, the threads that paint through OpenGL can crash the page.
    WEBKIT_SKIA_ENABLE_CPU_RENDERING: '1',
    WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: process.getuid!() ? '' : '1',
  };
  const driver = spawn('WebKitWebDriver', [`--port=${port}`], { detached: true, stdio: 'ignore', env });
  const address = `http://127.0.0.1:${port}`;
  await expect
    .poll(() =>
      fetch(`${address}/status`).then(
        ({ ok }) => ok,
        () => false,
      ),
    )
    .toBe(true);
  const browser = await new Builder().usingServer(address).withCapabilities({ browserName: 'MiniBrowser' }).build();
  await browser.manage().setTimeouts({ implicit: MAX_ANSWER / 2 });
  return { browser: inTime(browser), processes: [driver, screen] };
}

async function freePort(): Promise<number> {
  const server = createServer();
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const { port } = server.address() as AddressInfo;
  await new Promise((resolve) => server.close(resolve));
  return port;
}

const PRESSABLE = 'a code, button, a, summary, [role=tab], [role=menuitem]';

/** The element with this name that the patient can use, in the top window if one is open. Runs in the page. */
function find(selector: string, name: string): Element | undefined {
  const scope = [...document.querySelectorAll('dialog:modal')].at(-1) ?? document;
  const nameOf = (element: Element) => element.getAttribute('aria-label') ?? ((element as HTMLInputElement).labels?.[0] ?? element).textContent!;
  const sameName = (element: Element) => nameOf(element).replace(/\s+/g, ' ').replace(/ \*/, '').trim() === name;
  return [...scope.querySelectorAll(selector)].find((element) => element.checkVisibility() && !element.matches(':disabled') && sameName(element));
}

/** The health service, and a patient with a window of WebKit, the engine of Safari and of the iOS app. */
export class Safari extends Service {
  constructor(
    server: Velmora,
    readonly driver: WebDriver,
  ) {
    super(server);
  }

  /** Signs a test person in on the web and opens a page, as a link to it would. */
  async signIn(persona: string, route = ''): Promise<void> {
    await this.driver.get(this.address());
    await this.press(persona);
    await this.started();
    if (route) await this.go(route);
  }

  async enter({ sitio, persona }: Paseo): Promise<void> {
    if (sitio === 'movil') return this.iPhone(persona);
    if (persona) return this.signIn(persona);
    await this.driver.get(this.address('info.aspx'));
    await this.started();
  }

  /** Opens the phone app on a simulated iPhone, and signs a test person in. */
  async iPhone(persona?: string): Promise<void> {
    await this.driver.manage().window().setRect({ x: 0, y: 0, width: 390, height: 844 });
    await this.driver.get(this.address('host.js'));
    await this.driver.executeScript(leido);
    await this.driver.get(`${this.server.origin}/phone/ios/www/`);
    await this.started();
    if (!persona) return;
    const { datos, password } = this.server.paciente(persona);
    await this.type('KELNU', datos.kelnu);
    await this.type('Contraseña', password);
    await this.press('Entrar');
    await expect.poll(() => this.driver.getCurrentUrl()).toContain('#/inicio');
  }

  /** Moves inside the running app, as its own links do. */
  async go(route: string): Promise<void> {
    if ((await this.driver.getCurrentUrl()).includes('#')) return this.driver.executeScript('location.hash = arguments[0]', route);
    await this.driver.executeScript(seguirEnlace, route);
    await expect.poll(() => this.driver.executeScript(llegado, route)).toBe(true);
  }

  /** Waits until the first page is drawn. */
  async started(): Promise<void> {
    await expect.poll(() => this.driver.executeScript(`return !!document.querySelector('main router-outlet + *')`)).toBe(true);
  }

  /** @param what the element's name as a screen reader says it, a selector, or the element itself */
  async press(what: string | { css: string } | WebElement): Promise<void> {
    const find = async () => {
      if (typeof what === 'string') return this.named(PRESSABLE, what);
      return 'css' in what ? this.driver.findElement(what) : what;
    };
    await find();
    // The patient reads first what has appeared. Two presses in quick succession would be a double press.
    await this.driver.sleep(DOUBLE_PRESS);
    // The page may have read its data again meanwhile, and drawn the element anew.
    const target = await find();
    // The driver may lose a press. A press that has reached the page is never repeated, whatever the page does with it.
    await this.driver.executeScript(`globalThis.llega = false; arguments[0].addEventListener('pointerup', () => (llega = true))`, target);
    await target.click();
    if ((await this.driver.executeScript('return globalThis.llega')) === false) await target.click();
  }

  async type(label: string, text: string): Promise<void> {
    await (await this.named('input, select, textarea', label)).sendKeys(text);
  }

  /** Waits for a text on screen. */
  async reads(text: string): Promise<void> {
    await expect.poll(() => this.driver.executeScript('return document.body.innerText')).toContain(text);
  }

  private async named(selector: string, name: string): Promise<WebElement> {
    let element: WebElement | null = null;
    await expect.poll(async () => (element = await this.driver.executeScript(find, selector, name)), `"${name}" can be used`).not.toBeNull();
    return element!;
  }
}

export const test = base.extend<{ velmora: Safari; server: Options }>({
  server: [{}, { option: true }],
  velmora: async ({ server }, use, info) => {
    const { browser, processes } = await launch(info.outputPath('webkit'));
    try {
      const safari = new Safari(await start(server), browser);
      await use(safari);
      if (info.status !== info.expectedStatus) {
        await browser.takeScreenshot().then((png) => writeFileSync(info.outputPath('webkit.png'), png, 'base64'), console.error);
      }
      await safari.stop();
    } finally {
      for (const { pid } of processes) process.kill(-pid!, 'SIGKILL');
    }
  },
});
