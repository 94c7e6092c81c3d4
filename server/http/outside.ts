import type { IncomingMessage } from 'node:http';
import { comunes } from '@env/comunes';
import { captchaScript } from '../world/captcha';
import type { World } from '../world/world';
import { reunionesScript } from './reuniones';

/**
 * The meeting and captcha services have hosts of their own, as in a deployment, so a page reaches them only if its policy
 * allows it. Browsers take any name that ends in ".localhost" for this machine, so the health service's socket serves them too.
 */
export const standIn = (world: World, address: string) =>
  address.replace(/^https:\/\/[^/]+/, `http://${new URL(address).hostname}.localhost:${new URL(world.origin).port}`);

const { reuniones, reunionesScript: libreria, captchaScript: captcha } = comunes;
export const OUTSIDE_ORIGINS = [...new Set([reuniones, libreria, captcha].map((address) => new URL(address).origin))];

/** The reply of these services, or nothing when the request is for another host. */
export function outside(world: World, request: IncomingMessage): { type: string; content: string } | undefined {
  const { origin, pathname } = new URL(request.url!, `http://${request.headers.host}`);
  const is = (address: string) => standIn(world, address).split('?')[0] === origin + pathname;
  if (is(libreria)) return { type: 'text/javascript', content: reunionesScript };
  if (is(`${reuniones}/v1/jwt/login`)) return { type: 'application/json', content: entrarComoInvitado(request) };
  if (is(captcha)) return { type: 'text/javascript', content: captchaScript };
  if (is(new URL('captcha-answer', captcha).href)) return { type: 'text/plain', content: world.captcha.answer() };
  return undefined;
}

/** The meeting service's own login: a guest sends a token without "Bearer", and gets it back as one that opens meetings. */
const entrarComoInvitado = ({ headers }: IncomingMessage) =>
  JSON.stringify({ token: headers.authorization?.startsWith('Bearer') ? '' : headers.authorization });
