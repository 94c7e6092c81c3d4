// Makes the pages of a finished build come sooner, above all the first one. The builder has no options for these steps.
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { brotliCompressSync } from 'node:zlib';

const files = (folder, pattern) => readdirSync(folder).filter((name) => pattern.test(name));
const rewrite = (file, change) => writeFileSync(file, change(readFileSync(file, 'utf8')));
/** The script that exports this name. */
function exporting(folder, name) {
  const script = files(folder, /\.js$/).find((file) => new RegExp(` as ${name}\\b`).test(readFileSync(join(folder, file), 'utf8')));
  if (!script) throw new Error(`No script in ${folder} exports "${name}"`);
  return script;
}

/**
 * The builder makes a file of each piece that several pages share, so a page has up to 36 files, and a browser finds them in
 * three rounds. Afterwards, a page is its own file and two common ones: what the home page loads after its first drawing, and
 * everything else that more than one page uses.
 */
async function joinScripts(folder) {
  // Imported here, because commands.mjs reads this file before the packages are installed.
  const { rolldown } = await import('rolldown');
  const scripts = files(folder, /^(main|chunk)\b.*\.js$/);
  const main = join(folder, files(folder, /^main\b.*\.js$/)[0]);
  const checks = join(folder, exporting(folder, 'Comprobaciones'));
  const isNeededBy = (page, id, graph) => id === page || graph.getModuleInfo(id).importers.some((importer) => isNeededBy(page, importer, graph));

  const bundle = await rolldown({ input: { main }, preserveEntrySignatures: 'allow-extension', treeshake: false });
  const { output } = await bundle.generate({
    minify: { mangle: true, compress: false },
    // With this, a browser compiles the whole first script on another thread as it arrives, and not function by function while it starts.
    postBanner: ({ isEntry }) => (isEntry ? '//# allFunctionsCalledOnLoad' : ''),
    entryFileNames: '[name]-[hash].js',
    chunkFileNames: 'chunk-[hash].js',
    codeSplitting: {
      // Otherwise each part would take what it needs out of the first load.
      includeDependenciesRecursively: false,
      groups: [
        { name: (id, graph) => (id !== main && isNeededBy(checks, id, graph) ? 'home' : null) },
        { name: 'shared', test: (id) => id !== main, minShareCount: 2 },
      ],
    },
  });
  for (const name of scripts) rmSync(join(folder, name));
  for (const { fileName, code } of output) writeFileSync(join(folder, fileName), code);
  rewrite(join(folder, 'index.html'), (page) => page.replace(basename(main), output[0].fileName));
}

export async function hasten(folder) {
  await joinScripts(folder);

  // Bootstrap defines many more colours and sizes than the app reads.
  const [styles] = files(folder, /^styles\b.*\.css$/);
  const reads = files(folder, /\.(js|css|html)$/).flatMap((name) => readFileSync(join(folder, name), 'utf8').match(/--bs-[\w-]+(?!:|[\w-])/g) ?? []);
  const read = new Set(reads);
  rewrite(join(folder, styles), (css) => css.replace(/(--bs-[\w-]+):[^;}]*;?/g, (line, name) => (read.has(name) ? line : '')));

  // The banner asks for the Basque dictionary when the patient will need it.
  const dictionary = exporting(folder, 'diccionario');
  rewrite(join(folder, 'index.html'), (page) => page.replace(/src="banner[^"]*"/, `$& data-diccionario="${dictionary}"`));
}

/** Writes the smallest form of each script and style beside it, as `main.js.br`, for servers to send. */
export function compress(folder) {
  for (const name of files(folder, /\.(js|css)$/)) {
    writeFileSync(join(folder, `${name}.br`), brotliCompressSync(readFileSync(join(folder, name))));
  }
}
