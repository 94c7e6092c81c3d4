import { DestroyRef, inject, signal } from '@angular/core';
import { asapScheduler, defaultIfEmpty, defer, firstValueFrom, map, subscribeOn, type Observable, type Subscription } from 'rxjs';

/**
 * What a page reads from the server, as its template sees it.
 *
 *     protected readonly citas = carga(() => this.citasService.getCitasVantea(), () => this.avisar(…));
 *
 *     @switch (citas.estado()) {
 *       @case ('cargando') { <app-cargando /> }
 *       @case ('fallida') { <p translate>No se pudo recuperar …</p> }
 *       @default { @for (cita of citas.datos(); …) … }
 *     }
 *
 * A request that a central dialog took over ends without a reply: that is "fallida" too, without `alFallar`.
 * A list that arrives in pieces stands in `datos` as it grows, and is "cargando" until all of it is there.
 */
export class Carga<T> {
  readonly estado = signal<'cargando' | 'lista' | 'fallida'>('cargando');
  readonly datos = signal<T | undefined>(undefined);
  private subscription?: Subscription;

  constructor(
    private readonly pedir: () => Observable<T>,
    private readonly alFallar?: (error: unknown) => void,
  ) {}

  /** Asks again; what an earlier request still brings is ignored. */
  cargar(): void {
    this.estado.set('cargando');
    this.datos.set(undefined);
    this.leer(this.alFallar);
  }

  /** Asks again behind what is on screen, as after a send. A failure leaves `datos`, and has no `alFallar` to cover the send's own message. */
  renovar(): void {
    this.leer();
  }

  private leer(alFallar?: (error: unknown) => void): void {
    this.cancelar();
    let recibido: T | undefined;
    // A remembered reply comes at once, and would find a page whose last fields are not there yet.
    this.subscription = defer(this.pedir)
      .pipe(subscribeOn(asapScheduler))
      .subscribe({
        next: (datos) => this.datos.set((recibido = datos)),
        error: (error) => {
          this.estado.set('fallida');
          alFallar?.(error);
        },
        complete: () => this.estado.set(recibido === undefined ? 'fallida' : 'lista'),
      });
  }

  cancelar(): void {
    this.subscription?.unsubscribe();
  }
}

/** Loads at once, and stops with the page. */
export function carga<T>(pedir: () => Observable<T>, alFallar?: (error: unknown) => void): Carga<T> {
  const nueva = new Carga(pedir, alFallar);
  inject(DestroyRef).onDestroy(() => nueva.cancelar());
  nueva.cargar();
  return nueva;
}

/** A reply to wait for; null when a central dialog took the request over. `firstValueFrom` alone would fail there. */
export const respuesta = <T>(request: Observable<T>): Promise<T | null> => firstValueFrom(request.pipe(defaultIfEmpty(null)));

/** Whether the server has taken what was sent; false where a central dialog tells why not. Other failures reject. */
export const aceptada = (request: Observable<unknown>): Promise<boolean> =>
  firstValueFrom(
    request.pipe(
      map(() => true),
      defaultIfEmpty(false),
    ),
  );
