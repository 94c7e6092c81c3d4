import { Directive, inject, input } from '@angular/core';
import { InAppBrowserPlugin } from '@core/plugins/in-app-browser.plugin';
import { ventanas } from '@core/dialogs/ventanas';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';

/**
 * `<button type="button" class="btn btn-default icon-export" [paginaExterior]="direccion" [aviso]="…" translate>Acceder</button>`
 * An outside page that opens only after the patient has read which page it is. Other outside pages are links: `a[extLink]`.
 */
@Directive({ selector: 'button[paginaExterior]', host: { '(click)': 'preguntar()', '[title]': "i18nService.instant('Se abre en ventana nueva')" } })
export class PaginaExteriorDirective {
  readonly paginaExterior = input.required<string>();
  readonly aviso = input.required<string>();
  private readonly ventanas = ventanas();
  protected readonly i18nService = inject(I18nService);

  protected async preguntar(): Promise<void> {
    const respuesta = await this.ventanas.preguntar(this.aviso(), {
      respuestas: { si: t('Continuar'), no: t('Cancelar') },
      clases: { si: 'btn btn-primary', no: 'btn btn-outline-primary' },
    });
    if (respuesta === 'si') InAppBrowserPlugin.open(this.paginaExterior(), '_system', 'location=no,clearcache=no,toolbar=no');
  }
}
