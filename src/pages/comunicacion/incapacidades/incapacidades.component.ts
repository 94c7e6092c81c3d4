/*
 * Loads the patient's sick leaves and shows them as a paginated list, with one
 * IncapacidadComponent for each row. The load and its failure warning are wrapped by listado,
 * which adds the texts, the page size and the order. The class keeps no other state.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ItService } from '@core/api/documentos/it.service';
import { ventanas } from '@core/dialogs/ventanas';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { environment } from '@env/environment';
import { carga } from '@shared/peticiones/carga';
import { listado, ultimoPrimero } from '@shared/listas/listado';
import { ListadoPaginadoComponent } from '@shared/listas/listado-paginado.component';
import { ExternalLinkDirective } from '@shared/enlaces/external-link.directive';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { IncapacidadComponent } from './incapacidad.component';

/** The patient's sick leaves of the last two years. */
@Component({
  selector: 'app-incapacidades',
  templateUrl: './incapacidades.component.html',
  imports: [ExternalLinkDirective, IncapacidadComponent, ListadoPaginadoComponent, TituloPaginaComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IncapacidadesComponent {
  private readonly itService = inject(ItService);
  private readonly ventanas = ventanas();
  /**
   * The function itself is stored, not its result, so the template can ask for the language again
   * each time. It is detached from the service here, so getCurrentLanguage must not depend on this
   * being the service.
   */
  protected readonly language = inject(I18nService).getCurrentLanguage;
  protected readonly decreto = environment.paginas.decretoPartes;

  /**
   * A failed load has two texts: the warning in a window, given to carga, and fallo, given to the
   * list. With 5 per page, 12 sick leaves take three pages of 5, 5 and 2.
   */
  protected readonly its = listado(
    carga(
      () => this.itService.getListaIT(),
      () => this.ventanas.avisar(t('No se pudo recuperar el listado de incapacidades temporales. Inténtalo más tarde.')),
    ),
    {
      textos: {
        titulo: t('Partes incapacidades temporales'),
        vacio: t('No dispones de ningún parte'),
        fallo: t('No se pudo recuperar el listado de partes'),
      },
      porPagina: 5,
      orden: ultimoPrimero('fechaBaja'),
    },
  );
}
