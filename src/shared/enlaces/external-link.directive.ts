import { Directive, inject } from '@angular/core';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker } from '@core/texts/translation-marker';

/** `<a extLink href="https://…">`: a page outside, in a new window. The phone app opens every link outside by itself (`abrirEnlace`). */
@Directive({
  selector: 'a[extLink]',
  host: { target: '_blank', rel: 'noopener', '[title]': 'i18nService.instant(aviso)' },
})
export class ExternalLinkDirective {
  protected readonly i18nService = inject(I18nService);
  protected readonly aviso = translationMarker('Se abre en ventana nueva');
}
