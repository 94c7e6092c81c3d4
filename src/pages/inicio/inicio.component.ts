import { NgComponentOutlet } from '@angular/common';
import { afterRenderEffect, ChangeDetectionStrategy, Component, computed, inject, signal, type Signal, type Type } from '@angular/core';
import { EnvService } from '@core/config/env.service';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective } from '@core/texts/translate';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { InicioWebComponent } from './home/inicio-web.component';
import { ResumenService } from './home/resumen.service';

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

  protected readonly setPacienteFinish = this.globalService.setPacienteFinish;
  /** Not while another page is about to take the place of this one. */
  protected readonly showMainContent = computed(() => {
    const { cambioPass, encuesta, tour } = this.globalService.globalData();
    return this.setPacienteFinish() && cambioPass !== 1 && encuesta !== 1 && (tour !== 1 || this.isXS());
  });
  protected readonly enMovil = computed(() => this.envService.isPhoneSide() && this.isXS());

  protected readonly inicioApp = alHacerFalta(this.enMovil, () => import('./home/inicio-app.component').then((m) => m.InicioAppComponent));
  protected readonly comprobaciones = alHacerFalta(this.setPacienteFinish, () =>
    import('./comprobaciones/comprobaciones.component').then((m) => m.ComprobacionesComponent),
  );
}

/** What the first picture can do without, fetched once it is wanted and that picture stands. */
function alHacerFalta(falta: Signal<boolean>, traer: () => Promise<Type<unknown>>): Signal<Type<unknown> | null> {
  const componente = signal<Type<unknown> | null>(null);
  const espera = afterRenderEffect(() => {
    if (!falta()) return;
    espera.destroy();
    setTimeout(() => void traer().then((tipo) => componente.set(tipo)));
  });
  return componente;
}
