/**
 * Makes the glyph classes that the app uses, and fonts with just those glyphs: writes src/glyphs/.
 * - `icon-…`: Entypo. `ico-moon ico-moon-…`: IcoMoon Free. Both come from their packages.
 * - `icon-mobile-…`: our own drawings, in src/images/glifos.
 */
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
// @ts-expect-error it comes without types
import subsetFont from 'subset-font';

const root = join(import.meta.dirname, '..');
const read = (path: string) => readFileSync(join(root, path), 'utf8');
const out = join(root, 'src/glyphs');

const sources = ['src', 'server'].flatMap((folder) =>
  readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })
    .filter((path) => /\.(ts|html|xml)$/.test(path) && !path.startsWith('glyphs'))
    .map((path) => read(join(folder, path))),
);
const used = [...new Set(sources.flatMap((source) => source.match(/\b(?:icon|ico-moon)-[\w-]*\w/g) ?? []))].sort();

/** Entypo's style sheet gives a glyph by its code ("\\266a") or as the character itself. */
const entypo = new Map(
  [...read('node_modules/@icon/entypo/entypo.css').matchAll(/\.entypo-([\w-]+):before \{\s*content: "(?:\\(\w+)|([^"]+))"/g)].map(
    ([, name, code, char]) => [name, code ?? char.codePointAt(0)!.toString(16)] as const,
  ),
);
const icoMoon = new Map<string, string>(
  JSON.parse(read('node_modules/icomoon-free-npm/Font/selection.json')).icons.map(({ properties }: any) => [
    properties.name,
    properties.code.toString(16),
  ]),
);
const own = readdirSync(join(root, 'src/images/glifos')).map((name) => name.replace('.svg', ''));

/** Leaves a file alone that has not changed: writing it would start a running build again. */
function write(name: string, content: string | Buffer): void {
  const file = join(out, name);
  if (!existsSync(file) || !readFileSync(file).equals(Buffer.from(content))) writeFileSync(file, content);
}

/** Writes a font with only the used glyphs, and returns their rules. A glyph is a drawing, so screen readers skip it. */
async function set(prefix: string, font: string, glyphs: Map<string, string>): Promise<string> {
  const found = used
    .filter((name) => name.startsWith(prefix))
    .flatMap((name) => {
      const code = glyphs.get(name.slice(prefix.length));
      return code ? [{ name, code }] : [];
    });
  const text = found.map(({ code }) => String.fromCodePoint(parseInt(code, 16))).join('');
  const file = prefix.replace(/-$/, '');
  write(`${file}.woff2`, await subsetFont(readFileSync(join(root, font)), text || ' ', { targetFormat: 'woff2' }));
  return found.map(({ name, code }) => `.${name}::before { content: '\\${code}'; content: '\\${code}' / ''; }`).join('\n');
}

mkdirSync(out, { recursive: true });
const rules = [
  await set('icon-', 'node_modules/@icon/entypo/entypo.ttf', entypo),
  await set('ico-moon-', 'node_modules/icomoon-free-npm/Font/IcoMoon-Free.ttf', icoMoon),
  ...own
    .filter((name) => used.includes(`icon-mobile-${name}`))
    .map((name) => `.icon-mobile-${name}::before { mask-image: url('../images/glifos/${name}.svg'); }`),
];
const unknown = used.filter((name) => !rules.some((rule) => rule.includes(`.${name}::`)));
if (unknown.length) console.warn(`No glyph for: ${unknown.join(', ')}`);
write('_glyphs.scss', rules.join('\n') + '\n');
