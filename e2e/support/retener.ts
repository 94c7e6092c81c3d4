import type { Page } from '@playwright/test';

/** Holds the requests to an address until the returned function is called. */
export async function retener(page: Page, address: string): Promise<() => void> {
  let soltar!: () => void;
  const suelta = new Promise<void>((resolve) => (soltar = resolve));
  await page.route(address, (route) => suelta.then(() => route.continue()));
  return soltar;
}

/** The gateway gives up at once on the next request for an operation, and the service does it only when the returned function is called. */
export async function tarde(page: Page, operacion: string): Promise<() => Promise<unknown>> {
  let hacer = (): Promise<unknown> => Promise.resolve();
  await page.route(
    `**/${operacion}*`,
    (route) => {
      hacer = () => page.request.fetch(route.request());
      return route.fulfill({ status: 504, body: '' });
    },
    { times: 1 },
  );
  return () => hacer();
}
