/*
 * Checks the import rules on tiny made-up source maps, which importFaults takes in place of the
 * disk, while the folder tables in imports.ts still decide each outcome.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { importFaults } from './imports';

const cases: [what: string, from: string, line: string, to: string, fault: RegExp | null][] = [
  ['a lower folder by its alias', 'src/pages/a/b/c/d.ts', "import { x } from '@core/http/x'", 'src/core/http/x.ts', null],
  ['a climb to another top folder', 'src/shared/a/b.ts', "import { x } from '../../core/http/x'", 'src/core/http/x.ts', /alias/],
  ['a higher folder', 'src/shared/a/b.ts', "import type { X } from '@shell/x'", 'src/shell/x.ts', /does not import/],
  ['another feature, from deep inside', 'src/pages/a/b/c/d.ts', "import { x } from '../../../z/x'", 'src/pages/z/x.ts', /feature/],
  ['a higher room of core', 'src/core/http/a.ts', "const x = import('../session/x')", 'src/core/session/x.ts', /not below/],
  ['a room on the same floor', 'src/core/models/a.ts', "import { x } from '../routing/x'", 'src/core/routing/x.ts', /not below/],
  ['a room that the table lacks', 'src/core/http/a.ts', "import { x } from '../new/x'", 'src/core/new/x.ts', /not below/],
  ['the phone in the first load', 'src/main.ts', "import {\n x } from '@core/device/x'", 'src/core/device/x.ts', /first load/],
  ['the phone, fetched later', 'src/main.ts', "const x = import('@core/device/x')", 'src/core/device/x.ts', null],
];

for (const [what, from, line, to, fault] of cases) {
  test(`an import of ${what} is ${fault ? 'refused' : 'allowed'}`, () => {
    // The target needs an entry too, even an empty one: importsOf drops an import whose file is
    // not among the keys, and a forbidden one would then yield no fault.
    const faults = importFaults(new Map(Object.entries({ [from]: line, [to]: '' })));
    // No faults join to an empty text, so null demands that nothing at all is reported.
    assert.match(faults.join(), fault ?? /^$/);
  });
}

test('a circle of imports is found, even when one of them imports only a type', () => {
  const sources = { 'tools/a.ts': "import { b } from './b'", 'tools/b.ts': "import type { A } from './a'" };
  // The walk goes a, b, a. By then b is done, so starting from it adds no second circle.
  assert.deepEqual(importFaults(new Map(Object.entries(sources))), ['a circle: tools/a.ts → tools/b.ts → tools/a.ts']);
});
