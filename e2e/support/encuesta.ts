import type { Page } from '@playwright/test';

/** Every question that the survey after a consultation insists on. */
export async function rellenarEncuesta(page: Page): Promise<void> {
  for (const campo of ['p1_1', 'p1_2', 'p5', 'p7']) await page.locator(`[name=${campo}][value="10"]`).check();
  for (const campo of ['p2', 'p3_1', 'p4_1', 'p4_2', 'p6']) await page.locator(`[name=${campo}][value=r2]`).check();
}
