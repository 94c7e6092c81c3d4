/*
 * Shows one box that opens the COVID-19 web page through the in-app browser plugin. The address
 * comes from the environment settings, where it is stored per language.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { InAppBrowserPlugin } from '@core/plugins/in-app-browser.plugin';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { environment } from '@env/environment';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { CajaInformacionComponent } from './caja-informacion.component';

/** The link to the health authority's own web site, in the patient's language. */
@Component({
  selector: 'app-coronavirus-recomendaciones',
  template: `
    <app-titulo-pagina />
    <div class="con-lateral">
      <div>
        <p translate>Puedes consultar información en la web del COVID-19</p>
        <caja-informacion (abrir)="urlMasInfo()"><span translate>Información COVID-19</span></caja-informacion>
      </div>
      <img class="tarjeta tarjeta--imagen solo-ancho" src="./images/certificado-verde.svg" alt="" width="320" height="150" />
    </div>
  `,
  imports: [CajaInformacionComponent, TituloPaginaComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoronavirusRecomendacionesComponent {
  private readonly i18nService = inject(I18nService);

  protected urlMasInfo(): void {
    // The language is read at the moment of the click, so a change made while the page is open is
    // respected. The covid entry in the environment needs an address for each language that
    // getCurrentLanguage can return.
    InAppBrowserPlugin.browse(environment.paginas.covid[this.i18nService.getCurrentLanguage()]);
  }
}
