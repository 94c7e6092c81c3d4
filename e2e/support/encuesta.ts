import type { Page } from '@playwright/test';

/** Answers every required question of the survey after a consultation. */
export async function rellenarEncuesta(page: Page): Promise<void> {
  for (const campo of ['p1_1', 'p1_2', 'p5', 'p7']) await page.locator(`[name=${campo}][value="10"]`).check();
  for (const campo of ['p2', 'p3_1', 'p4_1', 'p4_2', 'p6']) await page.locator(`[name=${campo}][value=r2]`).check();
}
