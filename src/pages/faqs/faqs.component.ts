/*
 * Loads the frequently asked questions, groups them for this patient and scrolls to the one that
 * helps when the address names a problem. That problem, `ayuda`, steers the rest: it decides where
 * a failed request leads, which question comes into view and whether a step back leaves the page.
 */
import { afterRenderEffect, ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { map } from 'rxjs';
import { GeneralService } from '@core/api/formularios/general.service';
import { EnvService } from '@core/config/env.service';
import { AuthenticationService } from '@core/session/authentication.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { avisarYSalir } from '@shared/peticiones/avisar-y-salir';
import { gruposDe, type Faq } from './grupos';

/** The frequently asked questions, by group. The address can name the question that helps a patient who cannot sign in. */
@Component({
  selector: 'app-faqs',
  templateUrl: './faqs.component.html',
  imports: [CargandoComponent, TituloPaginaComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(window:popstate)': 'ayuda() && salir()' },
})
export class FaqsComponent {
  private readonly generalService = inject(GeneralService);
  private readonly envService = inject(EnvService);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly router = inject(Router);
  protected readonly i18nService = inject(I18nService);

  private readonly credencial = inject(GlobalService).globalData().credencialAcceso;
  protected readonly soloCitas = inject(GlobalService).soloCitas();
  protected readonly enLaApp = this.envService.isPhoneApp();

  /**
   * `requireSync` fits because the route gives its parameters at once, so the signal has a value
   * from the start and is never undefined.
   */
  private readonly parametros = toSignal(inject(ActivatedRoute).queryParamMap, { requireSync: true });
  /** The problem for which the address asks for help. */
  protected readonly ayuda = computed(() => ['usuarioDesactivado', 'creacionUsuario'].find((nombre) => this.parametros().get(nombre)));

  /** True when the question that helps is in this group. */
  protected ayudan = (faqs: readonly Faq[]) => !!this.ayuda() && faqs.some(({ ayuda }) => ayuda === this.ayuda());

  /**
   * `urlEnv` is a field set further down, so it can be called in this callback, once the questions
   * arrive, but not while the fields are being set.
   */
  protected readonly grupos = carga(
    () => this.generalService.getFaqs().pipe(map((faqs) => gruposDe(faqs, this.credencial, this.enLaApp, this.urlEnv()))),
    avisarYSalir(t('No se pudieron recuperar las preguntas frecuentes. Inténtalo más tarde.'), {
      // The destination is worked out when it is needed. Only a patient in the app who came for
      // help goes to the login page; all others go to '/inicio'.
      destino: () => (this.ayuda() && this.enLaApp ? '/login' : '/inicio'),
    }),
  );

  constructor() {
    // The questions must be in the page before one can be scrolled to, so this waits for the
    // render. It runs again when the problem or the loaded groups change.
    afterRenderEffect(() => {
      const ayuda = this.ayuda();
      // `ayuda` is one of two fixed names, so it can go into the selector as it is. If no question
      // has that mark, nothing scrolls.
      if (ayuda && this.grupos.datos()) document.querySelector(`[data-ayuda=${ayuda}] > summary`)?.scrollIntoView({ block: 'center' });
    });
  }

  /**
   * A step back in the browser also ends here while the address names a problem.
   */
  protected salir(): void {
    if (this.enLaApp) void this.router.navigate(['login']);
    else this.authenticationService.logoutAndRedirect();
  }

  /**
   * With `||`, an empty app address gives way to the production one as well.
   */
  private readonly urlEnv = () => this.envService.getUrlApp() || this.envService.getUrlProduction();
}
