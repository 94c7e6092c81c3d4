import { expect, test as base, type Page } from '@playwright/test';
import { start, type Fault, type Options, type Velmora } from '../server/velmora';

/** The health service of one test, and its patients' ways in. */
export class Site {
  /** A test that makes the app report an error says so. */
  expectReports = false;

  constructor(
    readonly server: Velmora,
    readonly page: Page,
  ) {}

  received = (operation: string) => this.server.received(operation);
  answer = (operation: string, fault: Fault) => this.server.answer(operation, fault);
  heal = (operation: string) => this.server.heal(operation);

  address = (path = 'index.aspx') => `${this.server.origin}/Velmora/${path}`;

  /** Signs a test person in on the web and goes to a page, as a link to it would. */
  async signIn(persona = 'completa', route = ''): Promise<Page> {
    await this.page.goto(this.address());
    await this.page.locator(`a:has(code:text-is("${persona}"))`).click();
    await expect(this.page.locator('#loading')).toBeHidden();
    if (route) await this.go(route);
    return this.page;
  }

  /** Moves inside the running app, as its own links do. */
  async go(route: string): Promise<void> {
    await this.page.evaluate((path) => {
      history.pushState({ ruta: path }, '', path.slice(1));
      dispatchEvent(new PopStateEvent('popstate', { state: { ruta: path } }));
    }, route);
    await this.page.waitForURL(`**/Velmora${route.split(';')[0]}*`);
  }
}

export const test = base.extend<{ velmora: Site; server: Options }>({
  server: [{}, { option: true }],
  velmora: async ({ page, server }, use) => {
    const service = await start(server);
    const site = new Site(service, page);
    await use(site);
    await service.stop();
    expect(service.unknown, 'operations that the service does not know').toEqual([]);
    const reports = site.expectReports ? [] : service.received('setError').map(({ body }) => body.error.errorMessage);
    expect(reports, 'errors that the app reported').toEqual([]);
  },
});

export { expect };
