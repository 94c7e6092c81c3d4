import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { defaultIfEmpty, defer, firstValueFrom, map, switchMap, type Observable, type Subscription } from 'rxjs';
import { HttpCacheService } from '@core/http/http-cache.service';
import { conservar } from './conservar';

/** A remembered reply comes at once, and would find a page whose last fields are not there yet: so it is asked for a moment later. */
export const trasEsto = <T>(pedir: () => Observable<T>): Observable<T> => defer(() => Promise.resolve()).pipe(switchMap(pedir));

interface Opciones {
  /**
   * False while the patient stands on what was read, as in a form that it has filled in or among the hours of a day: then
   * nothing changes it behind them.
   */
  sigue?: () => boolean;
}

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
 * Every visit asks the server. What is remembered of the last one shows meanwhile, and so does what stands there when the
 * server may have something new: after a write, a notice, or once the patient asks for the same page again.
 *
 * A request that a central dialog took over ends without a reply: that is "fallida" too, without `alFallar`.
 * A list that arrives in pieces stands in `datos` as it grows, and is "cargando" until all of it is there.
 * What goes on without one of its replies takes rows away when that fails later: each such reply has a `carga()` of its own.
 */
export class Carga<T> {
  private readonly memoria = inject(HttpCacheService);
  readonly estado = signal<'cargando' | 'lista' | 'fallida'>('cargando');
  readonly datos = signal<T | undefined>(undefined);
  /** What stands there could not be read again behind the patient: a list says so under its rows. */
  readonly atrasada = signal(false);
  private subscription?: Subscription;

  constructor(
    private readonly pedir: () => Observable<T>,
    private readonly alFallar?: (error: unknown) => void,
    private readonly opciones: Opciones = {},
  ) {
    inject(DestroyRef).onDestroy(() => this.cancelar());
    this.memoria.news$.pipe(takeUntilDestroyed()).subscribe((porque) => {
      if (!this.subscription) return;
      // On a slow day people press again. What they ask for is on its way already.
      if (porque === 'asked' && this.estado() === 'cargando') return;
      if (porque === 'asked' && this.estado() === 'fallida') this.cargar();
      else if (this.sigue()) this.leer(porque === 'asked');
    });
  }

  /** Asks as at the first visit; what an earlier request still brings is ignored. */
  cargar(): void {
    this.estado.set('cargando');
    this.atrasada.set(false);
    this.datos.set(undefined);
    this.leer(true);
  }

  /** For what is needed only now, or again: what was never asked for, or did not come. */
  pedirSiFalta(): void {
    if (!this.subscription || this.estado() === 'fallida') this.cargar();
  }

  private readonly sigue = () => this.opciones.sigue?.() ?? true;

  /** @param pedida the patient has asked, and hears of a failure */
  private leer(pedida: boolean): void {
    this.cancelar();
    const esperada = pedida || this.estado() === 'cargando';
    const falta = () => (esperada || this.datos() === undefined ? this.estado.set('fallida') : this.atrasada.set(true));
    let recibido: T | undefined;
    this.subscription = trasEsto(() => {
      if (this.estado() === 'cargando') this.mostrar(this.memoria.recall(this.pedir));
      return this.pedir();
    }).subscribe({
      next: (datos) => {
        recibido = datos;
        // What is whole gives way only to what is whole.
        if (this.estado() === 'cargando') this.datos.set(datos);
      },
      error: (error) => {
        falta();
        if (esperada) this.alFallar?.(error);
      },
      complete: () => {
        if (recibido === undefined) falta();
        // The patient may have begun to write over it meanwhile.
        else if (esperada || this.sigue()) this.mostrar(recibido);
      },
    });
  }

  private mostrar(datos: T | undefined): void {
    if (datos === undefined) return;
    this.datos.update((antes) => conservar(antes, datos));
    this.estado.set('lista');
    this.atrasada.set(false);
  }

  cancelar(): void {
    this.subscription?.unsubscribe();
  }
}

/** Loads at once, and stops with the page. */
export function carga<T>(pedir: () => Observable<T>, alFallar?: (error: unknown) => void, opciones?: Opciones): Carga<T> {
  const nueva = new Carga(pedir, alFallar, opciones);
  nueva.cargar();
  return nueva;
}

/**
 * For a page that reads otherwise: the patient has chosen it again while it is open, as in the menu. What they have begun to fill
 * in there stays.
 */
export function alPedirDeNuevo(empezar: () => unknown): void {
  inject(HttpCacheService)
    .news$.pipe(takeUntilDestroyed())
    .subscribe((porque) => porque === 'asked' && empezar());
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
