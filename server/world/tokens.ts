import { createHash, createHmac, randomBytes } from 'node:crypto';
import type { Sesion } from './personas';

const KEY = randomBytes(32);
const base64url = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');

/** The tokens of one running server, and whose they are. A token is good until it ends, is replaced or is signed out. */
export class Tokens {
  private readonly sesiones = new Map<string, Sesion>();

  /** @param seconds how long a token lives */
  constructor(public seconds: number) {}

  create(sesion: Sesion): string {
    const now = Math.floor(Date.now() / 1000);
    const claims = { sub: sesion.paciente.datos.kelnu, jti: randomBytes(8).toString('hex'), nbf: now, exp: now + this.seconds };
    const content = `${base64url({ alg: 'HS256', typ: 'JWT' })}.${base64url(claims)}`;
    const token = `${content}.${createHmac('sha256', KEY).update(content).digest('base64url')}`;
    this.sesiones.set(token, sesion);
    return token;
  }

  sesion(token: string): Sesion | undefined {
    const sesion = this.sesiones.get(token);
    const expired = sesion && JSON.parse(Buffer.from(token.split('.')[1], 'base64url').toString()).exp * 1000 < Date.now();
    return expired ? undefined : sesion;
  }

  end(token: string): void {
    this.sesiones.delete(token);
  }

  endAll(): void {
    this.sesiones.clear();
  }
}

export const challengeOf = (verifier: string) => createHash('sha256').update(verifier).digest('base64url');
