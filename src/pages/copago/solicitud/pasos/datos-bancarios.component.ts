import { ChangeDetectionStrategy, Component, inject, ViewEncapsulation } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { CampoComponent } from '@shared/formularios/campo.component';
import { CopagoSolicitudState } from '../copago-solicitud.state';
import { escrituraCuenta } from '../utils-iban';

/** The account that the aid is paid into, and whose it is. */
@Component({
  selector: 'datos-bancarios',
  templateUrl: './datos-bancarios.component.html',
  styles: `
    /* On a phone the sign of a fault would cover the last digits. */
    @media (max-width: 575.98px) {
      datos-bancarios #cuenta {
        padding-right: 0.25rem;
        background-image: none;
      }
    }
    @media (max-width: 359.98px) {
      datos-bancarios #cuenta {
        letter-spacing: -0.05em;
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
  imports: [CampoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatosBancariosComponent {
  protected readonly state = inject(CopagoSolicitudState);
  protected readonly escrituraCuenta = escrituraCuenta;
}
