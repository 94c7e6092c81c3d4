import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { CitasState } from './citas.state';
import { DatosCitaComponent } from './datos-cita.component';
import { VentanasCitas } from './ventanas-citas';

/** Appointments that the health service proposes, and the patient has not answered yet. */
@Component({
  selector: 'citas-pendientes',
  template: `
    @if (state.cargando()) {
      <app-cargando />
    } @else if (state.citasPendientes().length) {
      <div class="tarjeta">
        <ul class="lista">
          @for (cita of state.citasPendientes(); track $index) {
            <li class="lista__fila">
              <datos-cita class="lista__datos" [cita]="cita" pulsable (pulsada)="ventanas.showInfoCita(cita)" />
              @if (cita.idCita) {
                <div class="lista__acciones">
                  <button type="button" class="btn btn-default" (click)="ventanas.aceptarRechazarCita(cita)">
                    {{ 'Aceptar' | translate }} / {{ 'Rechazar' | translate }}
                  </button>
                </div>
              }
            </li>
          }
        </ul>
      </div>
    } @else if (!state.fallos().length) {
      <p class="vacio icon-calendar" translate>No tienes citas pendientes de confirmar</p>
    }
  `,
  imports: [CargandoComponent, DatosCitaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PendientesComponent {
  protected readonly state = inject(CitasState);
  protected readonly ventanas = inject(VentanasCitas);
}
