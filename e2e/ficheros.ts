import { test } from '@playwright/test';
import { truncateSync, writeFileSync } from 'node:fs';

export const MIB = 2 ** 20;

/** A file of this size on the disk, where the browser reads it without a copy. */
export function file(name: string, bytes: number): string {
  const path = test.info().outputPath(name);
  writeFileSync(path, '');
  truncateSync(path, bytes);
  return path;
}
