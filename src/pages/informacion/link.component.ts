import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { EnlacesService } from '@core/api/documentos/enlaces.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { direccionExterior } from '@shared/enlaces/direccion-exterior';
import { ExternalLinkDirective } from '@shared/enlaces/external-link.directive';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { avisarYSalir } from '@shared/peticiones/avisar-y-salir';

/** Web pages, telephone numbers and e-mail addresses that the health service recommends, in its own order. */
@Component({
  selector: 'app-link',
  templateUrl: './link.component.html',
  imports: [CargandoComponent, ExternalLinkDirective, TituloPaginaComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LinkComponent {
  private readonly enlacesService = inject(EnlacesService);
  private readonly i18nService = inject(I18nService);

  protected readonly lectura = carga(
    () => this.enlacesService.getLinks(),
    avisarYSalir(t('No se pudo recuperar el listado de enlaces. Inténtalo más tarde.'), { showCloseButton: true }),
  );

  protected readonly enlaces = computed(() =>
    (this.lectura.datos() ?? [])
      .filter(({ visible }) => visible)
      .sort((a, b) => (a.orden ?? 0) - (b.orden ?? 0))
      .map(({ descripcionES, descripcionEU, enlaceES, enlaceEU }) => ({
        texto: this.i18nService.pick({ es: descripcionES, eu: descripcionEU }),
        direccion: direccionExterior(this.i18nService.pick({ es: enlaceES, eu: enlaceEU })),
      }))
      .filter(({ texto, direccion }) => texto && direccion),
  );

  protected icono = (direccion: string) => (/^tel:/i.test(direccion) ? 'icon-phone' : /^mailto:/i.test(direccion) ? 'icon-mail' : 'icon-export');
}
