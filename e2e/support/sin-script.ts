import type { Page } from '@playwright/test';

/** The scripts that hold this text are gone, as after a new release, until what this returns is called. */
export async function sinScript(page: Page, texto = ''): Promise<() => Promise<void>> {
  const scripts = '**/chunk-*.js';
  await page.route(scripts, async (route) => {
    const response = await route.fetch();
    await route.fulfill((await response.text()).includes(texto) ? { status: 404 } : { response });
  });
  return () => page.unroute(scripts);
}
