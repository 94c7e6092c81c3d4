import { citasDe } from '@server/citacion/citas';
import { expect, test } from './support';

test.describe('a reply that is not what it should be', () => {
  const enlace = { id: 1, descripcionES: 'Portal', descripcionEU: null, enlaceES: 'https://salud.example', enlaceEU: null, visible: true };
  const malas = [
    ['a record without one of its fields', [enlace]],
    ['a record with a value of another type', [{ ...enlace, orden: 'primero' }]],
    ['null in place of a list', null],
  ] as const;

  for (const [name, body] of malas) {
    test(`${name} is told on its page, and nowhere else`, async ({ velmora, page }) => {
      velmora.expectReports = true;
      velmora.answer('getEnlacesInteres', { body });
      await velmora.signIn('completa', '/links');
      await expect(page.getByRole('dialog')).toHaveText(/No se pudo recuperar el listado de enlaces\. Inténtalo más tarde\./);
      await page.getByRole('button', { name: 'Aceptar' }).click();
      await expect(page).toHaveURL(velmora.address('inicio'));
      velmora.heal('getEnlacesInteres');
      await velmora.go('/links');
      await expect(page.getByRole('link', { name: 'Portal de salud de Orvania' })).toBeVisible();
    });
  }

  test('one of two lists that cannot be read leaves the other', async ({ velmora, page }) => {
    velmora.expectReports = true;
    velmora.answer('getCitasHCIPaciente', { body: [{ fechaHora: 'mañana' }] });
    await velmora.signIn('completa', '/citas');
    await expect(page.getByRole('dialog')).toContainText('No se pudo recuperar el listado de citas de Atención Especializada.');
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.locator('.lista__fila').filter({ hasText: 'Extracción de sangre' })).toBeVisible();
  });

  test('codes that the app does not know yet open and close nothing', async ({ velmora, page }) => {
    const ana = velmora.server.paciente('completa');
    ana.secciones = [...ana.secciones, 'telepatia:view', 'citas:soon'];
    Object.assign(ana.datos, { nuevasVersiones: [{ idVersion: '9', fecha: 1, dispositivo: 9 }], verificacionUsuarioEstado: 99 });
    const [cita] = citasDe(ana).hci;
    Object.assign(cita, { estado: 'Soñada', modalidad: 'Telepática', especialidad: 'ONIROLOGIA' });
    await velmora.signIn('completa', '/citas');
    await expect(page.locator('.lista__fila').filter({ hasText: 'Onirologia' })).toBeVisible();
  });
});
