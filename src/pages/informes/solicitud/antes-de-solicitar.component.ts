/*
 * Explains, as the content of a dialog, what to check before asking for a copy: a picture of the
 * search box, then the reasons why a visit may have no report.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { SinInformeComponent } from '../sin-informe.component';

/** Stops the patient from requesting a report that is already there, or that was never written. */
@Component({
  selector: 'antes-de-solicitar',
  template: `
    <p translate>Antes de solicitarlo, comprueba que no lo tienes disponible.</p>
    <p translate>Puedes usar el buscador</p>
    <p>
      <img
        [src]="'./images/info_buscador_informes_' + i18nService.getCurrentLanguage() + '.png'"
        [alt]="'Buscador de informes' | translate"
        width="508"
        height="318"
      />
    </p>
    <sin-informe />
  `,
  styles: `
    img {
      max-width: 100%;
      height: auto;
    }
  `,
  imports: [SinInformeComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AntesDeSolicitarComponent {
  /**
   * The template puts the current language into the name of the picture: 'eu' asks for
   * info_buscador_informes_eu.png. A new language therefore needs a picture of its own.
   */
  protected readonly i18nService = inject(I18nService);
}
