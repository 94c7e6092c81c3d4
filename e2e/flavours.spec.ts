import { boton, expect, leido, test } from './support';

test.describe('the app with nothing but the video room', () => {
  test.use({ server: { build: 'video' } });

  test('opens the room and meets the professional, without a word to the health service', async ({ velmora }) => {
    const page = await velmora.phone();
    await boton(page, 'Iniciar').click();
    await expect(boton(page, 'Intercambia tu visualización y la del profesional')).toBeVisible();
    expect(velmora.server.log.map(({ operation }) => operation)).toEqual([]);
  });

  test('leads from the room to no other page, also on an iPhone, which no app can close', async ({ velmora }) => {
    const page = await velmora.phone({ platform: 'ios' });
    await boton(page, 'Salir videoconsulta').click();
    await boton(page.getByRole('dialog'), 'Salir').click();
    await expect(boton(page, 'Entrar en la sala')).toBeVisible();
    await expect(boton(page, 'Volver a Citas')).toHaveCount(0);
  });
});

test.describe("the phone's pages in a browser, for work on them", () => {
  test.use({ server: { build: 'phone-dev' } });

  test('start at the sign-in by code and password, with no device behind them', async ({ velmora, page }) => {
    await page.addInitScript(leido);
    await page.goto(velmora.address());
    await velmora.signInPhone();
    await expect(page).toHaveTitle('Inicio - Velmora');
  });
});
