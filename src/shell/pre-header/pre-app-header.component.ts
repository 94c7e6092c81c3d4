import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { I18nService, type Idioma } from '../../core/texts/i18n.service';

/** The choice of language, above everything else. */
@Component({
  selector: 'pre-app-header',
  templateUrl: './pre-app-header.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PreAppHeaderComponent {
  protected readonly i18nService = inject(I18nService);
  protected elegir = (idioma: Idioma) => this.i18nService.setLanguage(idioma);
}
