import { test } from '@playwright/test';
import { truncateSync, writeFileSync } from 'node:fs';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';

export const MIB = 2 ** 20;

/** Makes a file of this size on the disk, where the browser reads it without a copy. */
export function fichero(name: string, bytes: number): string {
  const path = test.info().outputPath(name);
  writeFileSync(path, '');
  truncateSync(path, bytes);
  return path;
}

/** The text of each sheet. */
export async function hojas(pdf: Buffer): Promise<string[]> {
  const documento = await getDocument({ data: new Uint8Array(pdf), verbosity: 0 }).promise;
  const leer = async (n: number) =>
    (await (await documento.getPage(n)).getTextContent()).items.map((item) => ('str' in item ? item.str : '')).join(' ');
  return Promise.all(Array.from({ length: documento.numPages }, (_, i) => leer(i + 1)));
}
