import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { CampoComponent } from '@shared/formularios/campo.component';
import { CopagoSolicitudState } from '../copago-solicitud.state';
import { escrituraCuenta } from '../utils-iban';

/** The account that the aid is paid into, and whose it is. */
@Component({
  selector: 'datos-bancarios',
  templateUrl: './datos-bancarios.component.html',
  imports: [CampoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatosBancariosComponent {
  protected readonly state = inject(CopagoSolicitudState);
  protected readonly escrituraCuenta = escrituraCuenta;
}
