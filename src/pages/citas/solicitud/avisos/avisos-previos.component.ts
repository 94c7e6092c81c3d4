import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { InfoCitaPrevia } from '@core/api/citas/citas.records';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { ExternalLinkDirective } from '@shared/enlaces/external-link.directive';

/** Notices that the server has written for before a booking, as HTML. */
@Component({
  selector: 'avisos-previos',
  template: `
    @let menor = info().avisoPrevioMenor;
    @let covid = info().avisoPrevioCovid;
    @if (menor?.mostrarAviso) {
      <p class="fs-5" [innerHTML]="i18n.pick({ es: menor!.mensajeMenorEs, eu: menor!.mensajeMenorEu })"></p>
    }
    @if (covid?.mostrarAviso) {
      <p [innerHTML]="i18n.pick({ es: covid!.mensajeCovidEs, eu: covid!.mensajeCovidEu })"></p>
      @if (i18n.pick({ es: covid!.enlaceCovidEs, eu: covid!.enlaceCovidEu }); as enlace) {
        <p><a extLink [href]="enlace" translate>Síntomas compatibles con COVID-19</a></p>
      }
    }
  `,
  imports: [ExternalLinkDirective, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AvisosPreviosComponent {
  readonly info = input.required<InfoCitaPrevia>();
  protected readonly i18n = inject(I18nService);
}
