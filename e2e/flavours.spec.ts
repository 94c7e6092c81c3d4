/*
 * Runs two other builds of the app, chosen through the `server` fixture option of each describe
 * block: the video room by itself, opened as a phone, and the phone's pages in a plain browser
 * tab.
 */
import { boton, expect, leido, test } from './support';

test.describe('the app with only the video room', () => {
  test.use({ server: { build: 'video' } });

  test('opens the room and meets the professional, without any request to the health service', async ({ velmora }) => {
    const page = await velmora.phone();
    await boton(page, 'Iniciar').click();
    await expect(boton(page, 'Intercambia tu visualización y la del profesional')).toBeVisible();
    // The mapped names are compared with an empty list, so a failure prints the operations that
    // were requested.
    expect(velmora.server.log.map(({ operation }) => operation)).toEqual([]);
  });

  test('offers no way from the room to another page, even on an iPhone, where the app cannot close itself', async ({ velmora }) => {
    const page = await velmora.phone({ platform: 'ios' });
    await boton(page, 'Salir videoconsulta').click();
    await boton(page.getByRole('dialog'), 'Salir').click();
    await expect(boton(page, 'Entrar en la sala')).toBeVisible();
    await expect(boton(page, 'Volver a Citas')).toHaveCount(0);
  });
});

test.describe("the phone's pages in a browser, for development", () => {
  test.use({ server: { build: 'phone-dev' } });

  test('open at the sign-in by code and password, with no device behind them', async ({ velmora, page }) => {
    // An init script takes effect in documents loaded after it is added, so it comes before
    // `goto`.
    await page.addInitScript(leido);
    await page.goto(velmora.address());
    await velmora.signInPhone();
    await expect(page).toHaveTitle('Inicio - Velmora');
  });
});
