/*
 * Holds the texts found in the sources against the Basque dictionaries; each test expects an empty
 * list, so a failure prints the offenders themselves.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { diccionario } from '@app/diccionario.eu';
import { findTexts, findTranslations } from './texts';

const { marked, unmarked } = findTexts();
const list = (found: { text: string; where: string }[]) => found.map(({ text, where }) => `${where}: ${JSON.stringify(text)}`);

test('every text that is marked for translation has its Basque', () => {
  assert.deepEqual(list(marked.filter(({ text }) => !(text in diccionario))), []);
});

test('no template shows a text that cannot be translated', () => {
  assert.deepEqual(list(unmarked), []);
});

test('a translation keeps the markup of its text', () => {
  const tags = (text: string) => (text.match(/<\/?\w+/g) ?? []).sort().join();
  // An empty translation is let through here. Tag names are compared sorted, so Basque word order
  // may move them, and attributes do not count.
  const changed = Object.entries(diccionario).filter(([es, eu]) => eu && tags(es) !== tags(eu));
  assert.deepEqual(
    changed.map(([es]) => es),
    [],
  );
});

test('a text has the same Basque in every feature', () => {
  // The inner map is keyed by the Basque text, so files that agree count as one.
  const several = [...findTranslations()].filter(([, translations]) => translations.size > 1);
  assert.deepEqual(
    several.map(([es, translations]) => `${es}: ${[...translations].map(([eu, where]) => `${eu} (${where})`).join(' | ')}`),
    [],
  );
});
