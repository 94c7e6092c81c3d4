/*
 * Shows two links to legal texts, whose wording and target both depend on the language. The
 * `translate` directive handles the wording, while the computed targets pick an address from the
 * environment by the current language.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { environment } from '@env/environment';
import { ExternalLinkDirective } from '../enlaces/external-link.directive';

/** The law on waiting times and its decree, in the official gazette. */
@Component({
  selector: 'legislacion-esperas',
  template: `
    <p>
      <a extLink [href]="ley()" translate>
        Ley 7/2011, de 3 de marzo, de garantías de tiempos máximos de espera en la atención sanitaria especializada de Orvania
      </a>
      <span class="icon-export"></span>
    </p>
    <p>
      <a extLink [href]="decreto()" translate>
        Decreto 41/2012, de 17 de abril, por el que se aprueba el Reglamento de desarrollo de la Ley 7/2011
      </a>
      <span class="icon-export"></span>
    </p>
  `,
  imports: [ExternalLinkDirective, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LegislacionEsperasComponent {
  /**
   * The function is kept, not its result, so each computed asks for the language when it runs. It
   * is called without the service as its `this`.
   */
  private readonly idioma = inject(I18nService).getCurrentLanguage;
  /**
   * `environment.paginas.leyEsperas` needs an entry for each language that `idioma()` can return.
   */
  protected readonly ley = computed(() => environment.paginas.leyEsperas[this.idioma()]);
  protected readonly decreto = computed(() => environment.paginas.decretoEsperas[this.idioma()]);
}
