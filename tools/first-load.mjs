// Makes the first page of a finished build come sooner. The builder has no options for these steps.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync } from 'node:zlib';

const files = (folder, pattern) => readdirSync(folder).filter((name) => pattern.test(name));
const rewrite = (file, change) => writeFileSync(file, change(readFileSync(file, 'utf8')));

export async function hasten(folder) {
  // Imported here, because run.mjs reads this file before the packages are installed.
  const { transformSync } = await import('esbuild');

  // The joined chunks still have long names, which the builder's own minifier shortens. With the banner, a browser compiles
  // the whole script on another thread as it arrives, and not function by function while it starts.
  const [main] = files(folder, /^main\b.*\.js$/);
  // Joined strings compress better than template literals.
  const options = { minify: true, charset: 'utf8', target: 'es2022', supported: { 'template-literal': false } };
  rewrite(join(folder, main), (script) => transformSync(script, { ...options, format: 'esm', banner: '//# allFunctionsCalledOnLoad' }).code);

  // Bootstrap defines many more colours and sizes than the app reads.
  const [styles] = files(folder, /^styles\b.*\.css$/);
  const reads = files(folder, /\.(js|css|html)$/).flatMap((name) => readFileSync(join(folder, name), 'utf8').match(/--bs-[\w-]+(?!:|[\w-])/g) ?? []);
  const read = new Set(reads);
  rewrite(join(folder, styles), (css) => css.replace(/(--bs-[\w-]+):[^;}]*;?/g, (line, name) => (read.has(name) ? line : '')));

  // The banner asks for the Basque dictionary when the patient will need it.
  const dictionary = files(folder, /\.js$/).find((name) => / as diccionario\b/.test(readFileSync(join(folder, name), 'utf8')));
  if (!dictionary) throw new Error(`No script in ${folder} exports the dictionary`);
  rewrite(join(folder, 'index.html'), (page) => page.replace(/src="banner[^"]*"/, `$& data-diccionario="${dictionary}"`));
}

/** Writes the smallest form of each script and style beside it, as `main.js.br`, for servers to send. */
export function compress(folder) {
  for (const name of files(folder, /\.(js|css)$/)) {
    writeFileSync(join(folder, `${name}.br`), brotliCompressSync(readFileSync(join(folder, name))));
  }
}
