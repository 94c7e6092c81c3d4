import type { Route } from '@playwright/test';
import { expect, test, tokenGuardado } from './support';

test.describe('the start survives', () => {
  test('values of an earlier version move into the database and out of the local storage', async ({ velmora, page }) => {
    await page.addInitScript(() => {
      if (sessionStorage.getItem('seeded')) return;
      sessionStorage.setItem('seeded', '1');
      localStorage.setItem('language', 'eu');
      localStorage.setItem('usuarios', '[{"kelnu":"1"}]');
    });
    await velmora.signIn();
    await expect(page).toHaveTitle('Hasiera - Velmora');
    expect(await page.evaluate(() => localStorage.length)).toBe(0);
    // Another tab shares the database, and has no session storage of its own yet.
    const other = await page.context().newPage();
    await other.goto(velmora.address('info.aspx#/faq'));
    await expect(other).toHaveTitle('Ohiko galderak - Velmora');
  });

  test('a database that cannot be opened', async ({ velmora, page }) => {
    await page.addInitScript(() => {
      IDBFactory.prototype.open = () => {
        throw new Error('no database');
      };
      localStorage.setItem('language', 'eu');
    });
    await velmora.signIn();
    await expect(page).toHaveTitle('Hasiera - Velmora');
  });

  test('a reload that cuts the writing of the token short', async ({ velmora, page }) => {
    await page.addInitScript(() => {
      if (!location.search.includes('code=')) return;
      IDBObjectStore.prototype.put = function () {
        const request = this.count() as IDBRequest;
        this.transaction.abort();
        return request;
      };
    });
    await velmora.signIn('completa', '/informes');
    expect(await tokenGuardado(page)).toBeUndefined();
    await page.reload();
    await expect(page).toHaveTitle('Informes - Velmora');
    await expect.poll(() => tokenGuardado(page)).toBeTruthy();
  });

  test('a database that opens too late, on the way to the identity server and back', async ({ velmora, page }) => {
    await page.addInitScript(() => {
      if (performance.getEntriesByType('navigation').some((entry) => (entry as PerformanceNavigationTiming).type === 'reload')) return;
      Object.defineProperty(IDBOpenDBRequest.prototype, 'onsuccess', { set: () => undefined });
    });
    await velmora.signIn('completa', '/informes');
    await page.reload();
    await expect(page).toHaveTitle('Informes - Velmora');
    await expect.poll(() => tokenGuardado(page)).toBeTruthy();
  });

  test('a damaged stored value', async ({ velmora, page }) => {
    await page.addInitScript(() => localStorage.setItem('prefixedBreadcrumbs', '[{"broken'));
    await velmora.signIn();
    await expect(page.getByRole('heading', { name: 'Inicio' })).toBeVisible();
  });

  test('patient data that are not what they should be end in a clear message', async ({ velmora, page }) => {
    velmora.expectReports = true;
    velmora.answer('getObtenerDatosBasicosPacienteZELKA', { body: { nombre: 'Ana' } });
    await page.goto(velmora.address());
    await page.locator('a:has(code:text-is("completa"))').click();
    await expect(page.getByText('No se ha podido iniciar la aplicación. Inténtalo más tarde.')).toBeVisible();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
    const [{ body }] = velmora.received('setError');
    expect(body.error.errorUrl).not.toMatch(/code=\w/);
  });
});

test('an error that nobody caught reaches the makers, wherever it happened', async ({ velmora, page }) => {
  velmora.expectReports = true;
  await velmora.signIn();
  await page.evaluate(() => void setTimeout(() => Promise.reject(new Error('lost'))));
  await expect.poll(() => velmora.received('setError').map(({ body }) => body.error.errorMessage)).toEqual(['Error: lost']);
});

test('of a thrown object that is no error the message arrives, and nothing else', async ({ velmora, page }) => {
  velmora.expectReports = true;
  await velmora.signIn();
  await page.evaluate(() => void setTimeout(() => Promise.reject({ code: 7, message: 'No camera', body: 'secret' })));
  await expect.poll(() => velmora.received('setError')).toMatchObject([{ body: { error: { errorMessage: 'No camera', cause: 'No camera' } } }]);
  expect(JSON.stringify(velmora.received('setError'))).not.toContain('secret');
});

test('in a Basque browser everything is Basque from the first moment, and the choice is kept', async ({ velmora, browser }) => {
  const context = await browser.newContext({ locale: 'eu-ES' });
  const page = await context.newPage();
  const untilTheAppIsHere = async (route: Route) => {
    await expect(page.locator('#loadingAccediendo')).toHaveText('Sartzen');
    await route.continue();
  };
  await page.route('**/main-*.js', untilTheAppIsHere, { times: 1 });
  await page.goto(velmora.address('info.aspx#/faq'));
  await expect(page).toHaveTitle('Ohiko galderak - Velmora');
  await page.locator('#language-dropdown').click();
  await page.getByRole('menuitem', { name: 'Castellano' }).click();
  await expect(page).toHaveTitle('Preguntas frecuentes - Velmora');
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Preguntas frecuentes' })).toBeVisible();
  await context.close();
});
