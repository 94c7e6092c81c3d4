import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { nombreCompleto } from '@core/session/global-data';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { CampoComponent } from '@shared/formularios/campo.component';
import { SolicitudCopagoState } from '../solicitud-copago.state';

/** Who asks, where they live and how they are reached. */
@Component({
  selector: 'datos-solicitante',
  templateUrl: './datos-solicitante.component.html',
  imports: [CampoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatosSolicitanteComponent {
  protected readonly state = inject(SolicitudCopagoState);
  protected readonly titular = computed(() => this.state.datos.datos()!.datosTitular);
  protected readonly nombre = computed(() => {
    const { nombre, apellido1, apellido2 } = this.titular();
    return nombreCompleto({ nombre: nombre ?? '', apellido1: apellido1 ?? '', apellido2: apellido2 ?? '' }) ?? '';
  });
}
