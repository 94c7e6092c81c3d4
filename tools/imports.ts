// Which folder may import from which. `npm run lint` checks every file against the tables below.
import { readdirSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';
import ts from 'typescript';

/** The top folders, the lowest first. A file imports from its own folder and from lower ones. */
const HOUSE = [
  ['src/environments'],
  ['src/core'],
  ['src/shared'],
  ['src/shell'],
  ['src/pages', 'src/muestrario'],
  ['src'],
  ['server'],
  ['e2e', 'tools'],
];

/** The folders of `src/core`, also the lowest first. */
const CORE = [
  ['plugins', 'storage'],
  ['config'],
  ['auth'],
  ['logging'],
  ['texts'],
  ['dialogs'],
  ['http'],
  ['api'],
  ['session'],
  ['models', 'interceptors', 'routing'],
  ['device'],
  ['start'],
];

/** The first load must not bring any file of this folder. */
const FETCHED_LATER = 'src/core/device/';

/** The alias of a top folder for imports from another one, as in `tsconfig.json`. Inside a top folder, paths are relative. */
const ALIASES: Record<string, string> = {
  '@env': 'src/environments',
  '@core': 'src/core',
  '@shared': 'src/shared',
  '@shell': 'src/shell',
  '@pages': 'src/pages',
  '@muestrario': 'src/muestrario',
  '@app': 'src',
  '@server': 'server',
  '@e2e': 'e2e',
};

/** Sources by their paths. */
type Sources = Map<string, string>;

interface Import {
  from: string;
  to: string;
  written: string;
  /** True when the file loads together with the one that names it: the import is neither a type alone nor fetched later. */
  eager: boolean;
}

const topOf = (path: string) => path.match(/^src\/[^/]+(?=\/)|^[^/]+/)![0];
const roomOf = (path: string) => path.split('/')[2];
const floorOf = (floors: string[][], name: string) => floors.findIndex((floor) => floor.includes(name));
const isBelow = (floors: string[][], low: string, high: string) => floorOf(floors, low) >= 0 && floorOf(floors, low) < floorOf(floors, high);

/** The project's own files that a file imports, including types and files that are fetched later. */
function importsOf(from: string, sources: Sources): Import[] {
  const source = sources.get(from)!;
  const eager = [...source.matchAll(/^(?:import|export) (?!type )(?:[^;']* from )?'([^']+)'/gm)].map(([, written]) => written);
  return ts.preProcessFile(source).importedFiles.flatMap(({ fileName: written }) => {
    const [first, ...rest] = written.split('/');
    const path = first.startsWith('.') ? posix.join(posix.dirname(from), written) : posix.join(ALIASES[first] ?? 'node_modules', ...rest);
    const to = [`${path}.ts`, `${path}/index.ts`].find((file) => sources.has(file));
    return to ? [{ from, to, written, eager: eager.includes(written) }] : [];
  });
}

function faultOf({ from, to, written }: Import): string | null {
  const [here, there] = [topOf(from), topOf(to)];
  // A unit test combines whatever it needs, from any folder.
  const anyFloor = from.endsWith('.spec.ts') && from.startsWith('src/');
  if (here !== there) {
    if (!anyFloor && !isBelow(HOUSE, there, here)) return `${here} does not import from ${there}`;
    return ALIASES[written.split('/')[0]] === there ? null : 'another top folder is named by its alias';
  }
  if (!written.startsWith('.')) return 'inside a top folder the path is relative';
  if (roomOf(from) === roomOf(to)) return null;
  if (here === 'src/pages') return 'a feature does not import from another';
  if (here === 'src/core' && !anyFloor && !isBelow(CORE, roomOf(to), roomOf(from))) return `${roomOf(to)} is not below ${roomOf(from)}`;
  return null;
}

/** One circle for each import that closes one. */
function circles(graph: Map<string, Import[]>): string[] {
  const found: string[] = [];
  const done = new Set<string>();
  const visit = (file: string, way: string[]): void => {
    if (way.includes(file)) found.push(`a circle: ${[...way.slice(way.indexOf(file)), file].join(' → ')}`);
    else if (!done.has(file)) graph.get(file)!.forEach(({ to }) => visit(to, [...way, file]));
    done.add(file);
  };
  for (const file of graph.keys()) visit(file, []);
  return found;
}

function tooEarly(graph: Map<string, Import[]>): string[] {
  const first = new Set(['src/main.ts']);
  const found: string[] = [];
  for (const file of first) {
    for (const { to, written } of (graph.get(file) ?? []).filter(({ eager }) => eager)) {
      if (to.startsWith(FETCHED_LATER)) found.push(`${file}: '${written}': not for the first load; fetch it with import()`);
      else first.add(to);
    }
  }
  return found;
}

export function importFaults(sources: Sources): string[] {
  const graph = new Map([...sources.keys()].map((file) => [file, importsOf(file, sources)]));
  const faults = [...graph.values()].flat().flatMap((one) => {
    const fault = faultOf(one);
    return fault ? [`${one.from}: '${one.written}': ${fault}`] : [];
  });
  return [...faults, ...tooEarly(graph), ...circles(graph)];
}

if (process.argv[1] === import.meta.filename) {
  const files = ['src', 'server', 'e2e', 'tools']
    .flatMap((top) => readdirSync(top, { recursive: true, encoding: 'utf8' }).map((name) => `${top}/${name}`))
    .filter((path) => path.endsWith('.ts'));
  const faults = importFaults(new Map(files.map((path) => [path, readFileSync(path, 'utf8')])));
  for (const fault of faults) console.error(fault);
  process.exit(faults.length ? 1 : 0);
}
