import '@angular/compiler';
import { Injector, runInInjectionContext, type Type } from '@angular/core';
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { defer, lastValueFrom, of, type Observable } from 'rxjs';
import { PersonScope } from '@core/auth/person-scope';
import { EnvService } from '@core/config/env.service';
import { AppHttpClient } from '@core/http/app-http-client';
import { HttpCacheService } from '@core/http/http-cache.service';
import type { RequestOptions } from '@core/http/request-options';
import { validate, type Schema } from '@core/http/schema';
import { I18nService } from '@core/texts/i18n.service';
import { Documento, Refusal } from '../world/call';
import type { Paciente } from '../world/personas';
import { World, type Upload } from '../world/world';
import { LEAN_REPLIES } from './lean-replies';
import { llamar } from './llamar';
import { services } from '../services';

/**
 * What a test asks through a client: a request, a request with the schema of a reply that the client itself does not check, or
 * the address of a document.
 */
type Llamada = Observable<unknown> | readonly [Observable<unknown>, Schema<any>] | string;

// Node has a `navigator` only since version 21.
globalThis.navigator ??= { userAgent: 'Node' } as Navigator;

/** Operations that have answered at least one person. */
const respondidas = new Set<string>();

/** The schema that the client names for each operation. */
const esquemas = new Map<string, Schema>();

/** Takes the place of the network: the requests of one person go straight to the simulated service. */
export class Servidor {
  readonly faltas: string[] = [];

  constructor(
    private readonly world: World,
    readonly paciente: Paciente,
  ) {}

  config = ({ jsonSchema }: RequestOptions = {}) => ({
    get: (address: string) => defer(() => this.pedir(address, { jsonSchema })),
    post: (address: string, body: unknown = null) => defer(() => this.pedir(address, { jsonSchema, body: JSON.parse(JSON.stringify(body)) })),
  });
  url = (address: string) => address;

  async pedir(address: string, { jsonSchema, body, form }: { jsonSchema?: Schema; body?: unknown; form?: Upload } = {}): Promise<any> {
    if (jsonSchema) esquemas.set(address.split(/[/?]/)[1], jsonSchema);
    const reply = await llamar(this.world, this.paciente, address, body, form);
    respondidas.add(address.split(/[/?]/, 2).join('/'));
    if (jsonSchema) this.comprobar(jsonSchema, reply);
    return reply instanceof Documento ? Buffer.from(reply.content) : reply;
  }

  comprobar(schema: Schema, reply: unknown): void {
    this.faltas.push(...validate(schema, reply).map((falta) => `${this.paciente.id}: ${schema.$id ?? ''} ${falta}`));
  }
}

/** Makes the calls as every test person. A refusal is no reply, and fails the test only if the service did not understand the request. */
export async function comoTodos(llamadas: (servidor: Servidor) => Llamada[]): Promise<void> {
  const world = new World();
  for (const paciente of world.pacientes) {
    const servidor = new Servidor(world, paciente);
    for (const llamada of llamadas(servidor)) {
      try {
        if (typeof llamada === 'string') assert.ok((await servidor.pedir(llamada)).length);
        else if ('subscribe' in llamada) await lastValueFrom(llamada);
        else servidor.comprobar(llamada[1], await lastValueFrom(llamada[0]));
      } catch (error) {
        if (!(error instanceof Refusal) || error.status === 400) throw error;
      }
    }
    assert.deepEqual(servidor.faltas, []);
  }
}

/** `cliente(CitasService, (citas) => [citas.getCitasHCI(), …])` */
export function cliente<T>(Cliente: Type<T>, llamadas: (cliente: T, paciente: Paciente) => Llamada[]): void {
  test(`${Cliente.name} and the service understand each other`, () =>
    comoTodos((servidor) => {
      const i18n = { getCurrentLanguage: () => 'eu', addTranslations: () => undefined, addTranslationsByLangKey: () => undefined };
      const injector = Injector.create({
        providers: [
          { provide: AppHttpClient, useValue: servidor },
          { provide: EnvService, useValue: { getVersion: () => of('1.0.0'), isPhoneApp: () => false } },
          { provide: I18nService, useValue: i18n },
          { provide: HttpCacheService, useClass: HttpCacheService, deps: [] },
          { provide: PersonScope, useClass: PersonScope, deps: [] },
        ],
      });
      return llamadas(
        runInInjectionContext(injector, () => new Cliente()),
        servidor.paciente,
      );
    }));
}

/** Must be called last. */
export function ningunaSinProbar(): void {
  test('every operation has answered somebody', () => {
    const todas = Object.entries(services).flatMap(([service, operations]) => Object.keys(operations).map((name) => `${service}/${name}`));
    assert.deepEqual(
      todas.filter((operation) => !respondidas.has(operation)),
      [],
    );
  });
}

/** Must also be called last. */
export function ningunEsquemaPideDeMas(): void {
  test('every schema accepts the leanest reply of its operation', () => {
    assert.deepEqual(Object.keys(LEAN_REPLIES).sort(), [...esquemas.keys()].sort());
    assert.deepEqual(
      [...esquemas].flatMap(([operation, schema]) => validate(schema, LEAN_REPLIES[operation], operation)),
      [],
    );
  });
}
