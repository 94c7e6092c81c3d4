/*
 * Shows the bank details from the shared state of the request and keeps no values of its own, so
 * they survive when the step leaves the screen. Its styles apply to the whole page, so each rule
 * starts with the element's own name.
 */
import { ChangeDetectionStrategy, Component, inject, ViewEncapsulation } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { CampoComponent } from '@shared/formularios/campo.component';
import { CopagoSolicitudState } from '../copago-solicitud.state';
import { escrituraCuenta } from '../utils-iban';

/** The account into which the aid is paid, and its holder. */
@Component({
  selector: 'datos-bancarios',
  templateUrl: './datos-bancarios.component.html',
  styles: `
    /* On a phone, the error icon would cover the last digits. */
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
  /**
   * Comes from the page that provides it; this step cannot be created outside that page.
   */
  protected readonly state = inject(CopagoSolicitudState);
  /**
   * A template reaches only members of its class, so the imported value is repeated here.
   */
  protected readonly escrituraCuenta = escrituraCuenta;
}
