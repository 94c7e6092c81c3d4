import type { Page } from '@playwright/test';

/** Requests wait until what this returns is called. */
export async function retener(page: Page, address: string): Promise<() => void> {
  let soltar!: () => void;
  const suelta = new Promise<void>((resolve) => (soltar = resolve));
  await page.route(address, (route) => suelta.then(() => route.continue()));
  return soltar;
}
