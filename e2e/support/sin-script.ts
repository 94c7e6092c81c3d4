import { readdirSync, readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';

/** Removes the web site's scripts that contain this text, as a new release does, until the returned function is called. */
export async function sinScript(page: Page, texto = ''): Promise<() => Promise<void>> {
  const caidos = readdirSync('dist/web').filter((name) => /^chunk-.*\.js$/.test(name) && readFileSync(`dist/web/${name}`, 'utf8').includes(texto));
  const esCaido = ({ pathname }: URL) => caidos.some((name) => pathname.endsWith(name));
  await page.route(esCaido, (route) => route.fulfill({ status: 404 }));
  return () => page.unroute(esCaido);
}
