import type { Locator, Page } from '@playwright/test';

// The elements that a patient points at, by the whole name that a screen reader gives them.

export const boton = (en: Page | Locator, name: string | RegExp) => en.getByRole('button', { name, exact: true });
export const pulsar = (en: Page | Locator, name: string | RegExp) => boton(en, name).click();
export const ventana = (page: Page, name: string) => page.getByRole('dialog', { name, exact: true });
export const pestana = (page: Page, name: string | RegExp) => page.getByRole('tab', { name, exact: true });

/** A text box by its label, with or without the asterisk of a required field. */
export const campo = (en: Page | Locator, name: string) =>
  en.getByRole('textbox', { name: new RegExp(`^${name.replace(/[^\p{L}\d ]/gu, '\\$&')}( \\*)?$`) });
