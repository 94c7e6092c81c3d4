/*
 * Shows the applicant's step from the injected state; it keeps no input of its own, so nothing is
 * lost when the step is replaced.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { nombreCompleto } from '@core/session/global-data';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { CampoComponent } from '@shared/formularios/campo.component';
import { CopagoSolicitudState } from '../copago-solicitud.state';

/** The applicant, their address, and how the health service can contact them. */
@Component({
  selector: 'datos-solicitante',
  templateUrl: './datos-solicitante.component.html',
  imports: [CampoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatosSolicitanteComponent {
  protected readonly state = inject(CopagoSolicitudState);
  /**
   * A template reaches only members of its class, so the imported function needs this field.
   */
  protected readonly nombreCompleto = nombreCompleto;
}
