import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslateDirective } from '@core/texts/translate';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { AvisoNoAnulableComponent } from '../aviso-no-anulable.component';
import { SolicitudState } from '../solicitud.state';
import { telefonoAnular } from '../tipos-servicio';
import { aviso } from './espera';

/** The first free slots, and the button that leads to all the others. */
@Component({
  selector: 'app-citas-solicitud-paso4',
  templateUrl: './citas-solicitud-paso4.component.html',
  imports: [AvisoNoAnulableComponent, FormatDatePipe, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudPaso4Component {
  protected readonly state = inject(SolicitudState);
  /** The slot stays chosen after a booking that failed for another reason. */
  protected readonly huecoSeleccionado = signal(this.state.huecoSeleccionado());
  protected readonly aviso = computed(() => aviso(this.state.huecosPrimerDia()[0].fechaHora, this.state.servicioSeleccionado()?.id));
  protected readonly telefonoAnular = computed(() => telefonoAnular(this.state.tipoServicioSeleccionado()));
}
