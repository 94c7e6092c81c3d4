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

/** The thin strip above everything: a way past the menus, the government, and the choice of language. */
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
  /** The band with our name, where no header of the shell bears it. */
  protected readonly conBanda = computed(() => !this.envService.isPhoneApp() && (this.envService.isAppPublic() || !this.auth.isLogged()));
  /** While the web site is still finding out who comes, the patient's own language is about to arrive. */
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
    // The banner of the page that holds the app shows again while somebody else's record is fetched.
    effect(() => {
      const banner = document.getElementById('loadingAccediendo');
      if (banner) banner.textContent = this.i18nService.traducir(translationMarker('Accediendo'));
    });
  }

  private setLanguage = (idioma: Idioma) => this.globalService.elegirIdioma(idioma);

  /** By hand: the address of a page says which page it is, so a link to a place in it would lead away. */
  protected saltar(event: Event): void {
    event.preventDefault();
    const contenido = document.getElementById('main-content-acc') ?? document.getElementById('main-content');
    if (!contenido) return;
    if (!contenido.hasAttribute('tabindex')) contenido.tabIndex = -1;
    contenido.focus();
    contenido.scrollIntoView();
  }
}
