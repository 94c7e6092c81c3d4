import { expect, type Page } from '@playwright/test';

/** Opens the calendar of a booking at its first free day. At the end of a month, that day is in the next one. */
export async function abrirCalendario(page: Page): Promise<void> {
  await page.locator('.reserva__otra button').click();
  const libres = page.locator('.libres__dia');
  await expect(libres.or(page.getByText('No hay días disponibles en este mes.')).first()).toBeAttached();
  if (!(await libres.count())) await page.getByRole('button', { name: 'Mes siguiente' }).click();
}
