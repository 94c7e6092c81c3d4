/*
 * Decides from the session and the environment what the footer may show and where it sits. The
 * fields are signals or values derived from them, so the `OnPush` template follows a sign-in, a
 * sign-out or a survey without any call from outside.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvService } from '@core/config/env.service';
import { AuthenticationService } from '@core/session/authentication.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { environment } from '@env/environment';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { ExternalLinkDirective } from '@shared/enlaces/external-link.directive';
import { encuestaEnPantalla } from '../encuesta-en-pantalla';
import { EnlaceMenuDirective } from '../menu/enlace-menu.directive';

/** The footer of every page on the web. */
@Component({
  selector: 'app-footer',
  templateUrl: './footer.component.html',
  imports: [ExternalLinkDirective, FormatDatePipe, TranslateDirective, TranslatePipe, EnlaceMenuDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FooterComponent {
  private readonly auth = inject(AuthenticationService);
  private readonly envService = inject(EnvService);
  protected readonly globalData = inject(GlobalService).globalData;
  protected readonly idioma = inject(I18nService).getCurrentLanguage;
  protected readonly paginas = environment.paginas;

  /**
   * Injects services and calls `toSignal`, so it must be called in an injection context, such as
   * this field initializer.
   */
  private readonly encuesta = encuestaEnPantalla();

  /**
   * Stays `undefined` until the version arrives. The field must stay below `envService`, because
   * initializers run from top to bottom.
   */
  protected readonly version = toSignal(this.envService.getVersion());
  protected readonly isLogged = this.auth.isLogged;
  /**
   * With `encuesta` at 1, the links are hidden on `/inicio` and come back on `/privacidad`,
   * because the survey holds the patient only on its own page and the home page.
   */
  protected readonly conEnlaces = computed(() => !this.envService.isAppPublic() && this.isLogged() && !this.encuesta());
  /**
   * Sticks to the bottom edge before the sign-in, when the page is nearly empty. A verification has a long form, so the footer
   * follows that form.
   */
  protected readonly fijo = computed(() => !this.isLogged() && !this.envService.isAppPublic() && !this.auth.isPreLogged());
}
