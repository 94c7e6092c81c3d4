import { boton, expect, hojas, pulsar, test } from './support';

/** What holds for paper, whichever page it shows. */

for (const ruta of ['/hoja-medicacion', '/cartilla-vacunacion']) {
  test(`every sheet says whose it is: ${ruta}`, async ({ velmora, page }) => {
    await page.addInitScript(() => (window.print = () => {}));
    await velmora.signIn('completa', ruta);
    await boton(page, 'Imprimir').click();
    await expect(page.locator('.print-page')).toBeAttached();
    const papel = await hojas(await page.pdf({ preferCSSPageSize: true }));
    expect(papel.length).toBeGreaterThan(1);
    for (const [i, hoja] of papel.entries()) expect.soft(hoja, `sheet ${i + 1}`).toContain('Ferrán Olmedo, Ana');
  });
}

test('the browser prints an explanation that is open on no sheet', async ({ velmora, page }) => {
  await velmora.signIn('completa', '/citas');
  await page.locator('main').getByRole('button', { name: 'Información' }).first().click();
  await expect(page.getByText('Esta cita deberá ser confirmada')).toBeVisible();
  const papel = await hojas(await page.pdf({ format: 'A4' }));
  expect(papel.length).toBeGreaterThan(1);
  for (const hoja of papel) expect(hoja).not.toContain('Esta cita deberá ser confirmada');
});

test('what the browser prints of a child names the child', async ({ velmora, page }) => {
  await velmora.signIn('madre', '/usuario/representacion');
  await pulsar(page, /Acceder: Leo/);
  await page.waitForURL('**/inicio');
  await velmora.go('/citas');
  await expect(page.locator('main .lista__fila, main .tarjeta').first()).toBeVisible();
  const [primera] = await hojas(await page.pdf({ format: 'A4' }));
  expect(primera).toContain('Leo Luna Arrieta');
});
