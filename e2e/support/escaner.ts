/*
 * Decodes barcodes from a screenshot, with a WebAssembly reader whose binary is loaded from disk
 * once, on import.
 */
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import type { Page } from '@playwright/test';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';

const wasm = readFileSync(fileURLToPath(import.meta.resolve('zxing-wasm/reader/zxing_reader.wasm')));
// A Buffer may be a view into a larger ArrayBuffer, so only its own bytes go in.
prepareZXingModule({ overrides: { wasmBinary: wasm.buffer.slice(wasm.byteOffset, wasm.byteOffset + wasm.length) as ArrayBuffer } });

/** What a scanner reads on the screen: `['QRCode KELNU:01000001']`. */
export const escanear = async (page: Page) =>
  (await readBarcodes(new Uint8Array(await page.screenshot()))).map(({ format, text }) => `${format} ${text}`);
