import { ChangeDetectionStrategy, Component, computed, effect, inject } from '@angular/core';
import { EnvService } from '@core/config/env.service';
import { AuthenticationService } from '@core/session/authentication.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService, type Idioma } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker } from '@core/texts/translation-marker';
import { environment } from '@env/environment';
import { ExternalLinkDirective } from '@shared/enlaces/external-link.directive';
import { MenuComponent } from '../menu/menu.component';

/** The thin bar above everything: a link past the menus, the government's logo, and the choice of language. */
@Component({
  selector: 'pre-app-header',
  templateUrl: './pre-app-header.component.html',
  imports: [ExternalLinkDirective, MenuComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PreAppHeaderComponent {
  private readonly auth = inject(AuthenticationService);
  private readonly envService = inject(EnvService);
  private readonly globalService = inject(GlobalService);
  private readonly i18nService = inject(I18nService);

  protected readonly currentLanguage = this.i18nService.getCurrentLanguage;
  protected readonly gobierno = environment.paginas.gobierno;
  protected readonly videollamada = computed(() => this.globalService.globalData().videollamada);
  /** Shows the band with the app's name on pages without the header of the shell. */
  protected readonly conBanda = computed(() => !this.envService.isPhoneApp() && (this.envService.isAppPublic() || !this.auth.isLogged()));
  /** The list is empty while the web site still checks who the patient is: the language of their record is about to arrive. */
  protected readonly idiomas = computed(() => {
    const elegible = this.envService.isPhoneApp() || this.envService.isAppPublic() || this.auth.isLogged() || this.auth.isPreLogged();
    if (!elegible) return [];
    return this.i18nService.supportedLanguages.map((idioma) => ({
      texto: this.i18nService.getLanguageLiteral(idioma),
      accion: () => this.setLanguage(idioma),
      actual: idioma === this.currentLanguage(),
    }));
  });

  constructor() {
    // The host page shows its banner again while another person's record loads. So the text follows the language.
    effect(() => {
      const banner = document.getElementById('loadingAccediendo');
      if (banner) banner.textContent = this.i18nService.translate(translationMarker('Accediendo'));
    });
  }

  private setLanguage = (idioma: Idioma) => this.globalService.setIdioma(idioma);

  /** Moves the focus by code. A link such as "#main-content" would leave the page, because the part after "#" is the page's address. */
  protected saltar(event: Event): void {
    event.preventDefault();
    const contenido = document.getElementById('main-content-acc') ?? document.getElementById('main-content');
    if (!contenido) return;
    if (!contenido.hasAttribute('tabindex')) contenido.tabIndex = -1;
    contenido.focus();
    contenido.scrollIntoView();
  }
}
