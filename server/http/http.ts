import { readFile } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { brotliCompressSync, constants } from 'node:zlib';
import type { HostPage } from '@core/config/host-page';
import { comunes } from '@env/comunes';
import { Documento, esAbierta, Refusal, type Call } from '../world/call';
import { readForm } from './form';
import { reloadScript, tellWhenRebuilt } from './live-reload';
import { outside, OUTSIDE_ORIGINS, standIn } from './outside';
import { phoneApp } from './phone-app';
import { services } from '../services';
import type { World } from '../world/world';

const TYPES: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.mjs': 'text/javascript',
  '.json': 'application/json',
  '.map': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.pdf': 'application/pdf',
  '.xml': 'application/xml',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
  '.pfb': 'application/octet-stream',
};
/** A file that the build names by its content never changes. Pictures and documents keep their own names, in their own folders. */
const HASHED = /^(media\/)?[\w-]+-[\w-]{8}\.\w+$/;
/** Settings and pictures may be a little old, so that a start never waits to hear that they have not changed. */
const RENEWED_BEHIND = 'max-age=60, stale-while-revalidate=604800';
/** The largest upload that the app sends, with room for its form. */
const MAX_BODY = 32 * 2 ** 20;
/** Headers of every reply. Browsers heed the first one only over HTTPS. */
const ALWAYS = {
  'Strict-Transport-Security': 'max-age=31536000; includeSubDomains',
  'X-Content-Type-Options': 'nosniff',
  'Referrer-Policy': 'strict-origin',
};
const ANY_ORIGIN = { 'Access-Control-Allow-Origin': '*', 'Access-Control-Allow-Headers': 'authorization, content-type' };

/** The header that docs/deployment.md asks for on every page of a web deployment. The phone's page brings its own. */
function policy(world: World): string {
  const hosts = OUTSIDE_ORIGINS.map((origin) => standIn(world, origin)).join(' ');
  return [
    "default-src 'self'",
    `script-src 'self' 'wasm-unsafe-eval' ${hosts}`,
    `connect-src 'self' blob: data: ${hosts}`,
    "style-src 'self' 'unsafe-inline'",
    "img-src 'self' data: blob:",
    "font-src 'self' data:",
    "worker-src 'self' blob:",
    "frame-src 'self' blob:",
    "media-src 'self' blob:",
    "object-src 'none'",
    "base-uri 'self'",
    "form-action 'self'",
    "frame-ancestors 'self'",
  ].join('; ');
}

/** Handles every request: for the outside services, the identity server, the REST services, and the site with its host pages. */
export async function handle(world: World, request: IncomingMessage, response: ServerResponse): Promise<void> {
  try {
    if (!URL.canParse(request.url!, world.origin)) return send(response, 400, 'text/plain', 'Bad request');
    const url = new URL(request.url!, world.origin);
    const other = outside(world, request);
    if (other) return send(response, 200, other.type, other.content, ANY_ORIGIN);
    // The identity server knows only one address of the site.
    if (/^localhost(:|$)/.test(request.headers.host ?? '')) return void response.writeHead(302, { Location: url.href }).end();
    if (url.pathname === '/zelka/connect/authorize') return authorize(world, url, response);
    const rest = /\/ServiciosREST\/([\w.]+)\/(.+)$/.exec(url.pathname);
    if (rest) return await operate(world, rest[1], rest[2].split('/'), url, request, response);
    const host = /^\/Velmora\/host(-public)?\.js$/.exec(url.pathname);
    if (host) return send(response, 200, 'text/javascript', hostPage(world, !!host[1]), { 'Cache-Control': RENEWED_BEHIND });
    if (url.pathname === '/Velmora/reload.js') return send(response, 200, 'text/javascript', reloadScript);
    if (url.pathname === '/Velmora/rebuilt') return tellWhenRebuilt(join(world.dist, world.build), response);
    const phone = /^\/phone\/(android|ios)\/www\/(.*)$/.exec(url.pathname);
    if (phone) return await phonePage(world, phone[1], phone[2], request, response);
    if (url.pathname.startsWith('/phone/')) return void response.writeHead(302, { Location: '/phone/android/www/' }).end();
    if (url.pathname.startsWith('/Velmora/')) return await site(world, url.pathname.slice('/Velmora/'.length), response);
    response.writeHead(302, { Location: '/Velmora/index.aspx' }).end();
  } catch (error) {
    console.error(error);
    if (!response.headersSent) send(response, 500, 'text/plain', String(error));
  }
}

function authorize(world: World, url: URL, response: ServerResponse): void {
  const answer = world.identity.authorize(url.searchParams, world.origin);
  if ('location' in answer) response.writeHead(302, { Location: answer.location }).end();
  else send(response, 200, 'text/html', answer.page);
}

/** The settings that a host page gives the app about its deployment. */
function hostPage(world: World, appPublic: boolean): string {
  const settings: HostPage = {
    basePath: '/Velmora/',
    zelkaUrl: `${world.origin}/zelka`,
    zelkaClientId: 'vlm',
    appPublic,
    reuniones: standIn(world, comunes.reuniones),
    reunionesScript: standIn(world, comunes.reunionesScript),
    captchaScript: standIn(world, comunes.captchaScript),
  };
  return `window.g_VLM = ${JSON.stringify(settings)};`;
}

/** Sends a file of the built site, or else the app's own page: every other address is a route of the app. */
async function site(world: World, path: string, response: ServerResponse): Promise<void> {
  const root = join(world.dist, world.build);
  // The two host pages are made from this file. It is not a page itself.
  if (path === 'index.html') return send(response, 404, 'text/plain', 'Not found');
  const file = join(root, normalize(path));
  const content = extname(path) in TYPES && file.startsWith(root) ? await readFile(file).catch(() => null) : null;
  if (content) {
    const packed = await readFile(`${file}.br`).catch(() => undefined);
    const caching = HASHED.test(path) ? 'max-age=31536000, immutable' : path.startsWith('images/') ? RENEWED_BEHIND : 'no-cache';
    return send(response, 200, TYPES[extname(path)], content, { 'Cache-Control': caching }, packed);
  }
  if (extname(path) in TYPES) return send(response, 404, 'text/plain', 'Not found');
  let page = await readFile(join(root, 'index.html'), 'utf8');
  if (world.build === 'dev') page = page.replace('</body>', '<script src="reload.js"></script></body>');
  const html = path.startsWith('info.aspx') ? page.replace('host.js', 'host-public.js').replace('index.aspx', 'info.aspx') : page;
  send(response, 200, 'text/html', html, {
    'Content-Security-Policy': policy(world),
    'Cross-Origin-Opener-Policy': 'same-origin',
    'Cache-Control': 'no-store',
  });
}

async function phonePage(world: World, platform: string, path: string, request: IncomingMessage, response: ServerResponse): Promise<void> {
  const file = await phoneApp(world, platform, path, request);
  if (!file) return send(response, 404, 'text/plain', 'Not found');
  const type = TYPES[extname(file.name)] ?? 'application/octet-stream';
  send(response, 200, type, file.content, { 'Cache-Control': 'no-store' });
}

async function operate(
  world: World,
  service: string,
  [operation, ...path]: string[],
  url: URL,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  const raw = Buffer.concat(chunks);
  if (raw.length > MAX_BODY) return send(response, 413, 'text/plain', 'Too large');
  const type = request.headers['content-type'] ?? '';
  const form = type.startsWith('multipart/') ? await readForm(raw, type) : null;
  const body = form ? form.fields : raw.length ? JSON.parse(raw.toString()) : null;
  const authorization = request.headers.authorization ?? '';
  const address = url.pathname + url.search;
  const files = form?.files ?? [];
  world.log.push({ operation, method: request.method!, address, authorization, body, files });

  const run = services[service]?.[operation];
  const token = authorization.replace(/^Bearer /, '') || (url.searchParams.get('accessToken') ?? '');
  const sesion = world.tokens.sesion(token)!;
  const replyHeaders: Record<string, string> = { 'Cache-Control': 'no-store' };
  try {
    if (!run) {
      world.unknown.push(`${service}/${operation}`);
      throw new Refusal(404, 'Unknown operation');
    }
    const fault = world.faultOf(operation);
    if (fault?.delay) await wait(fault.delay);
    if (fault?.status && fault.status !== 200) throw new Refusal(fault.status, fault.phrase, fault.body);
    if (!sesion && !esAbierta(run)) throw new Refusal(401, 'No autorizado');
    const call: Call = {
      body,
      path,
      query: url.searchParams,
      form,
      headers: request.headers,
      token,
      sesion,
      paciente: sesion?.paciente,
      world,
      replyHeaders,
    };
    const reply = fault?.body !== undefined ? fault.body : await run(call);
    if (fault?.lost) throw new Refusal(504, 'Gateway Time-out');
    if (reply instanceof Documento) send(response, 200, reply.type, reply.content, replyHeaders);
    else send(response, 200, 'application/json', JSON.stringify(reply ?? null), replyHeaders);
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    response.statusMessage = error.phrase;
    const text = typeof error.body === 'string' ? error.body : error.body ? JSON.stringify(error.body) : '';
    send(response, error.status, 'application/json', text, replyHeaders);
  }
}

/** Sends text compressed, as a real server would, so that a measurement here also holds there. */
function send(
  response: ServerResponse,
  status: number,
  type: string,
  content: string | Uint8Array,
  headers: Record<string, string> = {},
  packed = pack(type, content),
): void {
  const all = {
    'Content-Type': isText(type) ? `${type}; charset=utf-8` : type,
    'Content-Length': packed?.length ?? Buffer.byteLength(content),
    ...(packed && { 'Content-Encoding': 'br' }),
    ...ALWAYS,
    ...headers,
  };
  // The reason is given again. Without it, Node would send an English one where a refusal has none.
  if (response.statusMessage === undefined) response.writeHead(status, all);
  else response.writeHead(status, response.statusMessage, all);
  response.end(packed ?? content);
}

const isText = (type: string) => /text|javascript|json|xml/.test(type);

/** The compressed form of a text that is long enough to gain from it. */
function pack(type: string, content: string | Uint8Array): Uint8Array | undefined {
  if (!isText(type) || content.length < 1024) return undefined;
  return brotliCompressSync(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } });
}
