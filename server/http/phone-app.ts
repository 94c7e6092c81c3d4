import { readFile } from 'node:fs/promises';
import type { IncomingMessage } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { comunes } from '@env/comunes';
import { OUTSIDE_ORIGINS, standIn } from './outside';
import type { World } from '../world/world';

const { serverDomain, preproduccion } = comunes.phoneapp;
/** The phone build that belongs to a web build, where it is not the one of the stores. */
const PHONE_BUILDS: Record<string, string> = { muestrario: 'muestrario-phone', video: 'video' };

/**
 * The phone app in a browser, at /phone/android/www/ and /phone/ios/www/. The built pages name the real servers. On the way
 * out, the stand-ins' addresses replace them, in the page's policy too, so the product itself needs no build for tests.
 */
export async function phoneApp(
  world: World,
  platform: string,
  path: string,
  request: IncomingMessage,
): Promise<{ name: string; content: string | Uint8Array } | null> {
  if (path.startsWith('exec/')) {
    world.phone.platform = platform as 'android' | 'ios';
    return { name: 'reply.json', content: await execute(world, path.slice('exec/'.length), request) };
  }
  if (path === 'cordova.js') return { name: path, content: await readFile(join(import.meta.dirname, '../phone/cordova.js')) };
  const name = path || 'index.html';
  const content = await readFile(join(world.dist, PHONE_BUILDS[world.build] ?? 'phone', normalize(`/${name}`))).catch(() => null);
  if (!content || !['.js', '.html'].includes(extname(name))) return content && { name, content };
  let text = content.toString().replaceAll(serverDomain, world.origin).replaceAll(preproduccion, world.origin);
  for (const origin of OUTSIDE_ORIGINS) text = text.replaceAll(origin, standIn(world, origin));
  return { name, content: text };
}

async function execute(world: World, action: string, request: IncomingMessage): Promise<string> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  try {
    const value = await world.phone.exec(action, JSON.parse(Buffer.concat(chunks).toString()));
    return JSON.stringify({ value: value ?? null });
  } catch (error) {
    return JSON.stringify({ error: error instanceof Error ? error.message : (error ?? null) });
  }
}
