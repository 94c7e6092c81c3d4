// Every command of the project: `node tools/run.mjs start|dev|build|test|…`. They are in commands.mjs.
// This file is written for any Node, because an old one must read it to the end to say that it is too old.
import { readFileSync } from 'fs';

const { engines } = JSON.parse(readFileSync(new URL('../package.json', import.meta.url), 'utf8'));
const oldest = engines.node.replace('>=', '');
if (process.versions.node.localeCompare(oldest, 'en', { numeric: true }) < 0) {
  console.error(`Velmora needs Node ${oldest} or newer, and this is Node ${process.versions.node}.`);
  process.exit(1);
}
import('./commands.mjs');
