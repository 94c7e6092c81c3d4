import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, Injector, runInInjectionContext, type Signal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { delay, filter, switchMap, take } from 'rxjs';
import { EnvService } from '@core/config/env.service';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective } from '@core/texts/translate';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { InicioWebComponent } from './portada/inicio-web.component';
import { ResumenService } from './portada/resumen.service';

/** What a patient sees first. Each arrival goes through what is still to be settled, and then reads what is due. */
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

  private readonly setPacienteFinish = this.globalService.setPacienteFinish;
  /** Not while another page is about to take the place of this one. */
  protected readonly showMainContent = computed(() => {
    const { cambioPass, encuesta, tour } = this.globalService.globalData();
    return this.setPacienteFinish() && cambioPass !== 1 && encuesta !== 1 && (tour !== 1 || this.isXS());
  });
  protected readonly enMovil = computed(() => this.envService.isPhoneSide() && this.isXS());

  protected readonly inicioApp = toSignal(
    traerCuando(this.enMovil, () => import('./portada/inicio-app.component').then((m) => m.InicioAppComponent)),
    { initialValue: null },
  );

  constructor() {
    const injector = inject(Injector);
    traerCuando(this.setPacienteFinish, () => import('./comprobaciones/comprobaciones'))
      .pipe(takeUntilDestroyed())
      .subscribe(({ Comprobaciones }) => runInInjectionContext(injector, () => new Comprobaciones()).empezar());
  }
}

/** What the first picture can do without: fetched once it is wanted, a turn after that picture. */
const traerCuando = <T>(falta: Signal<boolean>, traer: () => Promise<T>) =>
  toObservable(falta).pipe(filter(Boolean), take(1), delay(0), switchMap(traer));
