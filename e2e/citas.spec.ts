import { expect, test } from './velmora';

test('upcoming appointments of both kinds of care, the earliest first; one of them opens', async ({ velmora }) => {
  const page = await velmora.signIn('completa', '/citas');
  await expect(page.getByText('Atención primaria').first()).toBeVisible();
  await expect(page.getByText('Atención especializada').first()).toBeVisible();
  await page.getByRole('tabpanel').getByRole('button', { name: 'Información' }).first().click();
  await expect(page.getByRole('dialog', { name: 'Información de tu cita' })).toContainText('Videoconsulta');
  await velmora.go('/inicio');
  await expect(page.getByRole('dialog')).toBeHidden();
});
