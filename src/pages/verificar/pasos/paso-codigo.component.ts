import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { CampoComponent } from '@shared/formularios/campo.component';
import { PasoVerificacion, VerificacionState } from '../verificacion.state';

/** The step for the security code. The patient types it while it is valid, or asks for a new one. A wizard can add content below. */
@Component({
  selector: 'app-paso-codigo',
  templateUrl: './paso-codigo.component.html',
  imports: [CampoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasoCodigoComponent {
  protected readonly state = inject(VerificacionState);

  protected readonly enviado = computed(() => this.state.pasoVerificacion() === PasoVerificacion.UsuarioVerificado);
  protected readonly porEmail = computed(() => this.state.pasoVerificacion() === PasoVerificacion.CambioAEmail);
  protected readonly tiempo = computed(() => {
    const segundos = this.state.countDown();
    return segundos > 60 ? `${Math.floor(segundos / 60)} mins ${segundos % 60} segs` : `${segundos} segs`;
  });
}
