import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { SinEnviar } from '@core/dialogs/sin-enviar';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { TelefonoComponent } from '@shared/enlaces/telefono.component';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { ERROR_GENERICO } from './envio-reserva';

/** Why a booking cannot go on, whom to call, and the ways on. What it holds stands under the message. */
@Component({
  selector: 'app-citas-solicitud-error',
  template: `
    <h2 class="vacio icon-mobile-sad reserva__fallo" tabindex="-1"><span class="visually-hidden" translate>Atención</span></h2>
    <div class="reserva__motivo" role="alert" [innerHTML]="mensajeError() || (mensajeErrorGenerico | translate)"></div>
    <ng-content />
    @if (telefonoCitacion(); as telefono) {
      <p class="reserva__llamar">
        <span translate>Llama a tu centro de salud</span>
        <app-telefono class="icon-mobile" [numero]="telefono" />
      </p>
    }
    @if (mostrarReintento() || mostrarOtraOpcion() || !soloCitas) {
      <div class="acciones">
        @if (mostrarReintento()) {
          <button type="button" class="btn btn-default" (click)="reiniciaPasos.emit()" translate>Reintentar</button>
        } @else if (!soloCitas) {
          <a class="btn btn-outline-primary icon-left-open" routerLink="/citas">{{ (isPhone() ? 'Volver' : 'Volver a Citas') | translate }}</a>
        }
        @if (mostrarOtraOpcion()) {
          <button type="button" class="btn btn-default" (click)="reiniciaPasos.emit()">
            {{ (isPhone() ? 'Otra opción' : 'Probar otra opción') | translate }}
          </button>
        }
      </div>
    }
  `,
  imports: [RouterLink, TelefonoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudErrorComponent {
  /** HTML, in the language of the moment; without it the panel has its own words. */
  readonly mensajeError = input('');
  readonly telefonoCitacion = input('');
  /** The same may work in a moment. */
  readonly mostrarReintento = input(true);
  /** Another service may have what this one lacks. */
  readonly mostrarOtraOpcion = input(false);
  readonly reiniciaPasos = output();

  protected readonly soloCitas = inject(GlobalService).soloCitas();
  protected readonly isPhone = inject(BreakpointService).isPhone;
  protected readonly mensajeErrorGenerico = ERROR_GENERICO;

  constructor() {
    // What was chosen has gone with its steps.
    inject(SinEnviar).olvidar();
  }
}
