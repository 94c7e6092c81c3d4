import { NgComponentOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  Injector,
  linkedSignal,
  runInInjectionContext,
  signal,
  type Signal,
  type Type,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { delay, filter, firstValueFrom, type Observable } from 'rxjs';
import { EnvService } from '@core/config/env.service';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective } from '@core/texts/translate';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { llegadas } from './llegadas';
import { InicioWebComponent } from './portada/inicio-web.component';
import { ResumenService } from './portada/resumen.service';

/** The first page after the sign-in. Each arrival runs the checks that are due, and then reads what the next days bring. */
@Component({
  selector: 'app-inicio',
  templateUrl: './inicio.component.html',
  imports: [NgComponentOutlet, InicioWebComponent, TranslateDirective],
  providers: [ResumenService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InicioComponent {
  private readonly globalService = inject(GlobalService);
  private readonly envService = inject(EnvService);
  private readonly isXS = inject(BreakpointService).isXS;
  private readonly resumen = inject(ResumenService);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly ventanas = ventanas();

  private readonly setPacienteFinish = this.globalService.setPacienteFinish;
  /** True when another page is about to replace this one. False again if the checks have stopped before that. */
  private readonly deCamino = computed(() => {
    const { cambioPass, encuesta, tour } = this.globalService.globalData();
    return (cambioPass === 1 || encuesta === 1 || (tour === 1 && !this.isXS())) && this.resumen.estado() !== 'fallida';
  });
  /** Once the content is on screen it stays, also when a turned phone has room for the tour. */
  protected readonly showMainContent = linkedSignal<boolean, boolean>({
    source: () => this.setPacienteFinish() && !this.deCamino(),
    computation: (libre, antes) => libre || !!antes?.value,
  });
  protected readonly representado = computed(() => this.globalService.globalData().esRepresentado && this.globalService.nombreCompleto());
  protected readonly enMovil = computed(() => this.envService.isPhoneSide() && this.isXS());

  protected readonly inicioApp = signal<Type<unknown> | null>(null);

  constructor() {
    const injector = inject(Injector);
    void this.traerCuando(this.enMovil, () => import('./portada/inicio-app.component')).then((m) => m && this.inicioApp.set(m.InicioAppComponent));
    void this.traerCuando(this.setPacienteFinish, () => import('./comprobaciones/comprobaciones')).then(
      (m) => m && runInInjectionContext(injector, () => new m.Comprobaciones()).empezar(),
    );
  }

  /**
   * Loads a script that the first drawing does not need, once `falta` is true and the first drawing is done. If the script
   * does not load, it is requested again at the patient's next arrival at a page.
   */
  private async traerCuando<T>(falta: Signal<boolean>, traer: () => Promise<T>): Promise<T | undefined> {
    await this.esperar(toObservable(falta).pipe(filter(Boolean), delay(0)));
    while (!this.destroyRef.destroyed) {
      const traido = await this.ventanas.traer(traer());
      if (this.destroyRef.destroyed) return undefined;
      if (traido) return traido;
      this.resumen.estado.set('fallida');
      await this.esperar(llegadas(this.router));
    }
    return undefined;
  }

  /** Waits for the first of these events, or for the end of the page. */
  private esperar = (sucesos: Observable<unknown>) => firstValueFrom(sucesos.pipe(takeUntilDestroyed(this.destroyRef)), { defaultValue: null });
}
