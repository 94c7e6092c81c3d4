/*
 * Lists the places that `SolicitudState` has read and reports the pressed one with
 * `change3ConsultorioSeleccionado`, which then reads the first free slots. The state comes here
 * only with two or more places; a single one is chosen without asking. The Back button is missing
 * when the booking began with a type already chosen.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { FormatoNombrePipe } from '@shared/textos/textos.pipes';
import { SolicitudState } from '../solicitud.state';

/** The place of the appointment, if there is more than one. */
@Component({
  selector: 'app-citas-solicitud-paso3',
  template: `
    <h2 tabindex="-1">{{ (state.citacionPCR() ? 'Selección de centro de realización' : 'Selección de consultorio') | translate }}</h2>
    <p>
      {{ (state.citacionPCR() ? 'Elige el lugar al que deseas ir' : 'Elige el consultorio al que deseas ir') | translate }}
      <br />
      <span translate>Las fechas disponibles pueden variar en función del centro elegido.</span>
    </p>
    <ul class="elecciones">
      @for (lugar of state.consultorios(); track $index) {
        <li>
          <button
            type="button"
            class="eleccion icon-right-open"
            [attr.aria-current]="lugar.codigoActo && lugar === state.consultorioSeleccionado() ? 'true' : null"
            (click)="state.change3ConsultorioSeleccionado(lugar)"
          >
            <span class="eleccion__texto">
              {{ lugar.consultorio | formatoNombre }}
              @if (lugar.titular && lugar.agenda) {
                <small>{{ lugar.agenda }}</small>
              }
            </span>
          </button>
        </li>
      }
    </ul>
    @if (state.showVolver()) {
      <div class="acciones">
        <button type="button" data-back class="btn btn-outline-primary icon-left-open" (click)="state.pasoAnterior()" translate>Volver</button>
      </div>
    }
  `,
  imports: [FormatoNombrePipe, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudPaso3Component {
  /**
   * The template finds the current place by comparing object references, so the state must keep
   * the very object from `consultorios`, not a copy. A place without `codigoActo` is not marked as
   * current.
   */
  protected readonly state = inject(SolicitudState);
}
