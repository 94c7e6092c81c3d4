import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { defaultIfEmpty, defer, firstValueFrom, map, switchMap, type Observable, type Subscription } from 'rxjs';
import { HttpCacheService } from '@core/http/http-cache.service';
import { conservar } from './conservar';

/** Sends the request a moment later. A remembered reply comes at once, when the last fields of the page are not set yet. */
export const trasEsto = <T>(pedir: () => Observable<T>): Observable<T> => defer(() => Promise.resolve()).pipe(switchMap(pedir));

interface Opciones {
  /**
   * False while the patient is working with the data, for example in a form filled from it or while choosing an hour. The
   * data then does not change behind them.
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
 * Every visit asks the server. Meanwhile the page shows the remembered reply of the last visit. The page also keeps its data
 * on screen while it reads again: after a write, after a notice, or when the patient asks for the same page again.
 *
 * If a central dialog takes a request over, the request ends without a reply: the state is "fallida", and `alFallar` is not
 * called.
 * A list that arrives in pieces grows in `datos`. The state is "cargando" until the list is complete.
 * Do not swallow one failed reply of several in a single `carga()`: a later failure would remove its rows. Give each its own.
 */
export class Carga<T> {
  private readonly memory = inject(HttpCacheService);
  readonly estado = signal<'cargando' | 'lista' | 'fallida'>('cargando');
  readonly datos = signal<T | undefined>(undefined);
  /** True when the data on screen is old, because reading it again failed. A list says so under its rows. */
  readonly atrasada = signal(false);
  private subscription?: Subscription;

  constructor(
    private readonly pedir: () => Observable<T>,
    private readonly alFallar?: (error: unknown) => void,
    private readonly opciones: Opciones = {},
  ) {
    inject(DestroyRef).onDestroy(() => this.cancelar());
    this.memory.news$.pipe(takeUntilDestroyed()).subscribe((porque) => {
      if (!this.subscription) return;
      // On a slow day patients press again. The request that they ask for is already running.
      if (porque === 'asked' && this.estado() === 'cargando') return;
      if (porque === 'asked' && this.estado() === 'fallida') this.cargar();
      else if (this.sigue()) this.leer(porque === 'asked');
    });
  }

  /** Starts again as at the first visit, and ignores the reply of an earlier request. */
  cargar(): void {
    this.estado.set('cargando');
    this.atrasada.set(false);
    this.datos.set(undefined);
    this.leer(true);
  }

  /** Loads only if the data was never requested, or if the request failed. */
  pedirSiFalta(): void {
    if (!this.subscription || this.estado() === 'fallida') this.cargar();
  }

  private readonly sigue = () => this.opciones.sigue?.() ?? true;

  /** @param pedida true when the patient has asked: only then do they read about a failure */
  private leer(pedida: boolean): void {
    this.cancelar();
    const esperada = pedida || this.estado() === 'cargando';
    const falta = () => (esperada || this.datos() === undefined ? this.estado.set('fallida') : this.atrasada.set(true));
    let recibido: T | undefined;
    this.subscription = trasEsto(() => {
      if (this.estado() === 'cargando') this.mostrar(this.memory.recall(this.pedir));
      return this.pedir();
    }).subscribe({
      next: (datos) => {
        recibido = datos;
        // A complete list on screen stays until the new one is complete too.
        if (this.estado() === 'cargando') this.datos.set(datos);
      },
      error: (error) => {
        falta();
        if (esperada) this.alFallar?.(error);
      },
      complete: () => {
        if (recibido === undefined) falta();
        // The patient may have begun to write over the data meanwhile.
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

/** Loads at once, and stops when the page is destroyed. */
export function carga<T>(pedir: () => Observable<T>, alFallar?: (error: unknown) => void, opciones?: Opciones): Carga<T> {
  const nueva = new Carga(pedir, alFallar, opciones);
  nueva.cargar();
  return nueva;
}

/**
 * For a page that does not read with `carga()`: calls `empezar` when the patient chooses the page again while it is open, for
 * example in the menu. What they have begun to fill in there stays.
 */
export function alPedirDeNuevo(empezar: () => unknown): void {
  inject(HttpCacheService)
    .news$.pipe(takeUntilDestroyed())
    .subscribe((porque) => porque === 'asked' && empezar());
}

/** Waits for a reply; null when a central dialog took the request over. `firstValueFrom` alone would fail in that case. */
export const respuesta = <T>(request: Observable<T>): Promise<T | null> => firstValueFrom(request.pipe(defaultIfEmpty(null)));

/** True when the server has accepted the request; false when a central dialog tells the patient why not. Other failures reject. */
export const aceptada = (request: Observable<unknown>): Promise<boolean> =>
  firstValueFrom(
    request.pipe(
      map(() => true),
      defaultIfEmpty(false),
    ),
  );
