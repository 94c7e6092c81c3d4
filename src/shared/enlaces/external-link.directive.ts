import { computed, Directive, inject, input } from '@angular/core';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker } from '@core/texts/translation-marker';

/**
 * `<a extLink href="https://…">`: a page outside the app, in a new window. A telephone number or an e-mail address needs no
 * new window. The phone app opens every outside link by itself (`openLink`).
 */
@Directive({
  selector: 'a[extLink]',
  host: { rel: 'noopener', '[attr.href]': 'href()', '[attr.target]': "esPagina() ? '_blank' : null", '[attr.title]': 'aviso()' },
})
export class ExternalLinkDirective {
  readonly href = input.required<string>();
  private readonly i18nService = inject(I18nService);
  protected readonly esPagina = computed(() => !/^(tel|mailto):/i.test(this.href()));
  protected readonly aviso = computed(() => (this.esPagina() ? this.i18nService.instant(translationMarker('Se abre en ventana nueva')) : null));
}
