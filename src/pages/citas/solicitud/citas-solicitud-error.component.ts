import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { ERROR_GENERICO, SolicitudState } from './solicitud.state';
import { TelefonoComponent } from '@shared/enlaces/telefono.component';

/** Why the booking cannot go on, whom to call, and the ways on. */
@Component({
  selector: 'app-citas-solicitud-error',
  template: `
    @let fallo = state.fallo();
    <h2 class="vacio icon-mobile-sad reserva__fallo" tabindex="-1" role="alert">
      @if (fallo?.mensaje; as mensaje) {
        <span [innerHTML]="mensaje | translate"></span>
      } @else {
        {{ generico | translate }}
      }
    </h2>
    @if (fallo?.telefono; as telefono) {
      <p class="reserva__llamar">
        <span translate>Llama a tu centro de salud</span>
        <app-telefono class="icon-mobile" [numero]="telefono" />
      </p>
    }
    <div class="acciones">
      @if (!fallo?.reintento && !state.credencialDebil()) {
        <a class="btn btn-outline-primary icon-left-open" routerLink="/citas" translate>Volver a Citas</a>
      }
      @if (fallo?.reintento) {
        <button type="button" class="btn btn-default" (click)="state.reintentar()" translate>Reintentar</button>
      }
      @if (fallo?.otraOpcion) {
        <button type="button" class="btn btn-default" (click)="state.reintentar()" translate>Probar otra opción</button>
      }
    </div>
  `,
  imports: [RouterLink, TelefonoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudErrorComponent {
  protected readonly state = inject(SolicitudState);
  protected readonly generico = ERROR_GENERICO;
}
