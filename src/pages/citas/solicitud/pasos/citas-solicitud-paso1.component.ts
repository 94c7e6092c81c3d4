/*
 * Shows the types of service as a list of buttons and hands the pressed one to the shared
 * `SolicitudState`, which decides the next step. The list and the mark on the current choice both
 * come from the state's signals, so nothing is stored here. One rule, `sePuede`, both marks a
 * button as disabled and stops its press. One type leaves the wizard for a page of its own.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Router } from '@angular/router';
import { EstadoTipoServicio, type TipoServicio } from '@core/api/citas/citas-solicitud.records';
import { AppConstants } from '@core/config/app-constants';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { AvisoNoAnulableComponent } from '../aviso-no-anulable.component';
import { SolicitudState } from '../solicitud.state';
import { iconoTipoServicio, porPrioridad } from '../tipos-servicio';

/**
 * A note does not mean that the type is blocked: `campaniaOtonio` has one and can still be chosen.
 * A note also takes the place of the telephone notice, which the template shows only for a type
 * without a note.
 */
const NOTAS: Readonly<Partial<Record<EstadoTipoServicio, string>>> = {
  [EstadoTipoServicio.deshabilitadoCentro]: t('El centro de salud ha deshabilitado este tipo de cita.'),
  [EstadoTipoServicio.deshabilitadoCitaAnterior]: t('Debido a que dispone de una cita anterior no es posible seleccionar este tipo de cita.'),
  [EstadoTipoServicio.campaniaOtonio]: t('Si tienes 60 años o más.'),
};

/** The reason for the appointment. A reason that cannot be chosen says why. */
@Component({
  selector: 'app-citas-solicitud-paso1',
  template: `
    <h2 tabindex="-1" id="list-title" translate>Motivo de la cita...</h2>
    <ul class="elecciones" aria-labelledby="list-title">
      @for (tipo of tipos(); track tipo.id) {
        <li>
          <button
            type="button"
            class="eleccion icon-right-open"
            [attr.aria-disabled]="!sePuede(tipo)"
            [attr.aria-current]="tipo.id === state.tipoServicioSeleccionado()?.id ? 'true' : null"
            (click)="selectTipoServicio(tipo)"
          >
            <span class="eleccion__icono" [class]="icono(tipo)" aria-hidden="true"></span>
            <span class="eleccion__texto">
              {{ tipo.descripcion | translate }}
              @if (tipo.enabled && notas[tipo.enabled]; as nota) {
                <small>{{ nota | translate }}</small>
              } @else if (tipo.cancelable === false && tipo.telefono) {
                <small><aviso-no-anulable [telefono]="tipo.telefono" /></small>
              }
            </span>
          </button>
        </li>
      }
    </ul>
  `,
  imports: [AvisoNoAnulableComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudPaso1Component {
  protected readonly state = inject(SolicitudState);
  private readonly router = inject(Router);
  protected readonly tipos = computed(() => porPrioridad(this.state.serviciosCitacion()));
  protected readonly icono = iconoTipoServicio;
  protected readonly notas = NOTAS;

  /**
   * A type with no value in `enabled` cannot be chosen either.
   */
  protected sePuede = ({ enabled }: TipoServicio) => enabled === EstadoTipoServicio.habilitado || enabled === EstadoTipoServicio.campaniaOtonio;

  protected selectTipoServicio(tipo: TipoServicio): void {
    // `aria-disabled` only describes the button. Unlike `disabled`, it lets the click through, so
    // this check is what stops the choice.
    if (!this.sePuede(tipo)) return;
    // The state is not told about this type, so the wizard's earlier choice stays as it was.
    if (tipo.id === AppConstants.citas.idServicioVacunaCovidKelnuFN) void this.router.navigate(['/citas/solicitud-cita-vacuna-covid']);
    else this.state.change1TipoServicioSeleccionado(tipo);
  }
}
