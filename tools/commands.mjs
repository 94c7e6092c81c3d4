// What `node tools/run.mjs` can do. Each command first installs what it needs.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { compress, hasten } from './first-load.mjs';
import { finishProject } from './shell.mjs';

const root = join(import.meta.dirname, '..');
const [command, ...rest] = process.argv.slice(2);
process.chdir(root);
// Without this the builder cuts the first load into some forty files, which a browser finds in two rounds. It is no option of angular.json.
process.env.NG_BUILD_OPTIMIZE_CHUNKS = '1';

const run = (program, ...args) => {
  const { status } = spawnSync(program, args, { stdio: 'inherit', env: process.env });
  if (status !== 0) process.exit(status ?? 1);
};
const tool = (name, ...args) => run(join(root, 'node_modules/.bin', name), ...args);

/** The packages of the lock file, unless they are there already. */
function packages() {
  const installed = join(root, 'node_modules/.installed');
  const lock = createHash('sha256')
    .update(readFileSync(join(root, 'package-lock.json')))
    .digest('hex');
  if (existsSync(installed) && readFileSync(installed, 'utf8') === lock) return;
  run('npm', existsSync(join(root, 'node_modules')) ? 'install' : 'ci', '--no-fund', '--no-audit', '--loglevel=error');
  writeFileSync(installed, lock);
}

/** Installs packages of Debian, and says whether they are there. It needs apt, and root. */
function debian(...names) {
  const apt = (...args) => spawnSync('apt-get', args, { stdio: 'inherit' }).status === 0;
  return apt('update', '-qq') && apt('install', '-y', '-qq', ...names);
}

/** Chromium for the browser tests: the one that CHROMIUM names, one on the PATH, or Debian's. The one without windows is lighter. */
function chromium() {
  const names = [process.env.CHROMIUM, 'chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'].filter(Boolean);
  const find = () => names.map((name) => spawnSync('which', [name], { encoding: 'utf8' }).stdout.trim()).find(Boolean);
  if (!find()) debian('chromium', 'chromium-headless-shell');
  const program = find();
  if (!program) {
    console.error('\nThe browser tests need Chromium. Install it as root, or name one in CHROMIUM.');
    process.exit(1);
  }
  process.env.CHROMIUM = program;
}

/** The engine of Safari and of the iOS app. On systems other than Debian the tests run without it, and a line at the end says so. */
function webkit() {
  const there = () => ['WebKitWebDriver', 'Xvfb'].every((name) => spawnSync('which', [name]).status === 0);
  if (there() || (debian('webkit2gtk-driver', 'xvfb') && there())) return true;
  if (process.env.CI) throw new Error('There is no WebKit here (webkit2gtk-driver, xvfb), and CI runs every test');
  process.env.NO_WEBKIT = '1';
  return false;
}

const newest = (path) => {
  const stats = statSync(path);
  return stats.isDirectory() ? Math.max(0, ...readdirSync(path).map((name) => (name === 'glyphs' ? 0 : newest(join(path, name))))) : stats.mtimeMs;
};

/** Prepares Bootstrap's classes and the glyphs, by what the sources use. */
const classes = () => {
  run('node', 'tools/trim-bootstrap.cjs');
  tool('tsx', 'tools/glyphs.ts');
};

/** The file that marks a flavour as ready. A build that was cut short also leaves pages, so the pages prove nothing. */
const stamp = (flavour) => join(root, 'dist', `${flavour}.ready`);

function isStale(flavour) {
  const sources = [
    'src',
    'angular.json',
    '.browserslistrc',
    'package-lock.json',
    'tsconfig.json',
    'tools/first-load.mjs',
    'tools/trim-bootstrap.cjs',
  ].map((name) => newest(join(root, name)));
  return ![stamp(flavour), join(root, 'dist', flavour)].every(existsSync) || statSync(stamp(flavour)).mtimeMs <= Math.max(...sources);
}

/** True when the builder succeeded. Its native parts can crash at the end without a message: then it gets one more try. */
async function bundle(flavour, again = true) {
  const [status, signal] = await once(
    spawn(join(root, 'node_modules/.bin/ng'), ['build', `--configuration=${flavour}`], { stdio: 'inherit' }),
    'exit',
  );
  if (status === 0) return true;
  console.error(`The build of "${flavour}" ended with ${signal ?? status}${signal && again ? ', and begins anew' : ''}.`);
  return Boolean(signal && again) && bundle(flavour, false);
}

/** Builds flavours, unless nothing has changed since. A build keeps one or two cores busy, so a few run side by side. */
async function build(flavours, force = false) {
  const waiting = flavours.filter((flavour) => force || isStale(flavour));
  if (waiting.length) classes();
  const lane = async () => {
    for (let flavour; (flavour = waiting.shift());) {
      rmSync(stamp(flavour), { force: true });
      if (!(await bundle(flavour))) return false;
      if (!flavour.endsWith('dev')) await hasten(join(root, 'dist', flavour));
      if (flavour === 'web') compress(join(root, 'dist/web'));
      writeFileSync(stamp(flavour), '');
    }
    return true;
  };
  const lanes = Math.min(3, Math.ceil(availableParallelism() / 2));
  if ((await Promise.all(Array.from({ length: lanes }, lane))).includes(false)) process.exit(1);
}

/** The app's identifier in the config.xml of a folder, if there is one. */
function identifier(folder) {
  const config = join(folder, 'config.xml');
  return existsSync(config) && readFileSync(config, 'utf8').match(/<widget[^>]* id="([^"]+)"/)?.[1];
}

/** Makes the installable app's project, in dist/shell. The shell's own tool is fetched only here, because nothing else needs it. */
async function shell(...platforms) {
  await build(['phone']);
  const project = join(root, 'dist/shell');
  // The tool cannot give an old project another identifier.
  if (identifier(project) !== identifier(join(root, 'phone'))) rmSync(join(project, 'platforms'), { recursive: true, force: true });
  mkdirSync(project, { recursive: true });
  cpSync(join(root, 'phone'), project, { recursive: true });
  rmSync(join(project, 'www'), { recursive: true, force: true });
  cpSync(join(root, 'dist/phone'), join(project, 'www'), { recursive: true });
  const cordova = (...args) => run('npx', '--yes', 'cordova@13', ...args, '--no-telemetry');
  process.chdir(project);
  const missing = platforms.filter((platform) => !existsSync(join(project, 'platforms', platform)));
  if (missing.length) cordova('platform', 'add', ...missing);
  // Only after this step do the app's own settings replace those of the plugins.
  cordova('prepare', ...platforms);
  for (const platform of platforms) finishProject(project, platform);
}

const lint = () => {
  tool('tsx', 'tools/imports.ts');
  tool('prettier', '--check', '--cache', '--log-level=warn', '.');
  classes();
  tool('eslint', 'src', 'server', 'e2e', 'tools', '--max-warnings=0');
  tool('tsc', '-p', 'tsconfig.server.json');
};
/** The tests of a folder that need no browser. */
const tests = (folder) =>
  readdirSync(join(root, folder), { recursive: true })
    .filter((name) => name.endsWith('.test.ts'))
    .map((name) => join(folder, name));

const unit = () => {
  classes();
  // From version 25 on, Node has a localStorage of its own, which replaces the one of the test page. Older versions refuse the option.
  const sinAlmacen = '--no-experimental-webstorage';
  if (process.allowedNodeEnvironmentFlags.has(sinAlmacen)) process.env.NODE_OPTIONS = `${process.env.NODE_OPTIONS ?? ''} ${sinAlmacen}`.trim();
  tool('ng', 'test', ...rest);
  tool('tsx', '--test', ...tests('tools'), ...tests('server'));
};
const e2e = async () => {
  chromium();
  await build(['web', 'phone', 'video', 'phone-dev', 'muestrario', 'muestrario-phone']);
  const whole = webkit();
  tool('playwright', 'test', ...rest);
  if (!whole) console.log('\nNOT TRIED: WebKit, the engine of Safari and of iPhones. It takes the packages webkit2gtk-driver and xvfb.');
};

/**
 * The tree that `bench` compares this one with: another folder that is already built, or a commit, which is checked out and
 * built once in dist/commits.
 */
function otherTree(name) {
  if (existsSync(name)) return name;
  const commit = spawnSync('git', ['rev-parse', '--short', '--verify', `${name}^{commit}`], { encoding: 'utf8' }).stdout.trim();
  if (!commit) throw new Error(`"${name}" is neither a folder nor a commit`);
  const folder = join(root, 'dist/commits', commit);
  if (existsSync(join(folder, 'dist/phone.ready'))) return folder;
  mkdirSync(folder, { recursive: true });
  run('sh', '-c', 'git archive "$0" | tar -x -C "$1"', commit, folder);
  for (const flavour of ['build', 'build:phone']) run('node', join(folder, 'tools/run.mjs'), flavour);
  return folder;
}

const commands = {
  async start() {
    await build(['web', 'phone']);
    tool('tsx', 'server/main.ts');
  },
  async dev() {
    const page = join(root, 'dist/dev/index.html');
    rmSync(page, { force: true });
    classes();
    spawn(join(root, 'node_modules/.bin/ng'), ['build', '--configuration=dev', '--watch'], { cwd: root, stdio: 'inherit' });
    while (!existsSync(page)) await wait(200);
    const sources = ['--include=src/**/*.{ts,html}', '--exclude=src/glyphs/**'];
    spawn(join(root, 'node_modules/.bin/tsx'), ['watch', '--clear-screen=false', ...sources, 'tools/glyphs.ts'], { cwd: root, stdio: 'inherit' });
    tool('tsx', 'watch', 'server/main.ts', 'dev');
  },
  build: () => build(['web'], true),
  'build:phone': () => build(['phone'], true),
  phone: () => shell(...(rest.length ? rest : ['android', 'ios'])),
  lint,
  unit,
  e2e,
  async test() {
    chromium();
    lint();
    unit();
    await e2e();
  },
  async bench() {
    chromium();
    await build(['web', 'phone']);
    tool('tsx', 'e2e/bench.ts', ...rest.map(otherTree));
  },
  async tour() {
    chromium();
    await build(['web']);
    tool('tsx', 'tools/tour/main.ts');
  },
};

if (!commands[command]) {
  console.error(`Commands: ${Object.keys(commands).join(', ')}`);
  process.exit(2);
}
packages();
await commands[command]();
