import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { environment } from '@env/environment';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { ExternalLinkDirective } from '@shared/enlaces/external-link.directive';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';

/** The conditions of use, and what happens to the patient's data. */
@Component({
  selector: 'app-privacidad',
  templateUrl: './privacidad.component.html',
  styleUrl: './privacidad.component.scss',
  imports: [ExternalLinkDirective, TituloPaginaComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrivacidadComponent {
  protected readonly ajustes = environment;
  protected readonly idioma = inject(I18nService).getCurrentLanguage;
}
