import { createHash, createHmac, randomBytes } from 'node:crypto';
import type { Paciente, Sesion } from './personas';

const KEY = randomBytes(32);
const base64url = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');

/**
 * The tokens of one running server, and the session of each. Each tab has a chain of tokens: a renewal, a switch of person and
 * a reload each add one, and the token before stays valid for requests under way. The whole chain ends together.
 */
export class Tokens {
  private readonly sesiones = new Map<string, Sesion>();
  private readonly anteriores = new Map<string, string>();

  /** @param seconds how long a token lives */
  constructor(public seconds: number) {}

  /** Each sign-in starts a session of its own. */
  signIn(titular: Paciente): string {
    return this.create({ titular, paciente: titular, entrada: Symbol() });
  }

  /** @param anterior the earlier token of the same tab, which this one replaces */
  create(sesion: Sesion, anterior?: string): string {
    const now = Math.floor(Date.now() / 1000);
    const claims = { sub: sesion.paciente.datos.kelnu, jti: randomBytes(8).toString('hex'), nbf: now, exp: now + this.seconds };
    const content = `${base64url({ alg: 'HS256', typ: 'JWT' })}.${base64url(claims)}`;
    const token = `${content}.${createHmac('sha256', KEY).update(content).digest('base64url')}`;
    this.sesiones.set(token, sesion);
    if (anterior) this.anteriores.set(token, anterior);
    return token;
  }

  sesion(token: string): Sesion | undefined {
    const sesion = this.sesiones.get(token);
    const expired = sesion && JSON.parse(Buffer.from(token.split('.')[1], 'base64url').toString()).exp * 1000 < Date.now();
    return expired ? undefined : sesion;
  }

  end(token: string): void {
    for (let uno: string | undefined = token; uno; uno = this.anteriores.get(uno)) this.sesiones.delete(uno);
  }

  /** Ends all sessions of a person, except those that began with the same sign-in as this one. */
  endOthers(titular: Paciente, esta?: Sesion): void {
    for (const [token, sesion] of this.sesiones) if (sesion.titular === titular && sesion.entrada !== esta?.entrada) this.sesiones.delete(token);
  }

  endAll(): void {
    this.sesiones.clear();
  }
}

export const challengeOf = (verifier: string) => createHash('sha256').update(verifier).digest('base64url');
