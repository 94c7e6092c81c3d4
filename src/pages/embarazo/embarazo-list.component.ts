/*
 * Lists the reports on the patient's pregnancies, each with a name that tells it from the others.
 * The records pass through `filas`, which fills in a missing title, adds the year and asks the
 * service for the address. A failed request shows in two places: a dialog from the request itself,
 * and the failure text of the list.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EmbarazoService } from '@core/api/salud/embarazo.service';
import { ventanas } from '@core/dialogs/ventanas';
import { I18nService } from '@core/texts/i18n.service';
import { madridTime } from '@core/texts/madrid';
import { TranslateDirective } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { ListaInformesComponent } from '@shared/documentos/lista-informes.component';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { listado, ultimoPrimero } from '@shared/listas/listado';

/**
 * This stands in for a missing title, and it is also a key of the Basque dictionary, so the
 * fallback gets translated like any other title.
 */
const SIN_TITULO = t('Informe de datos básicos de embarazo');

/** Reports on the patient's pregnancies, the latest first. */
@Component({
  selector: 'app-embarazo-list',
  template: `
    <app-titulo-pagina />
    <div class="con-lateral">
      <div>
        <p translate>
          Consulta la información clínica relacionada con tus embarazos. Los informes incluyen información prenatal relacionada con el control y
          seguimiento de los mismos.
        </p>
        <lista-informes [listado]="informesEmb" />
      </div>
      <img class="solo-ancho tarjeta tarjeta--imagen" src="./images/embarazo.svg" alt="" width="320" height="150" />
    </div>
  `,
  imports: [ListaInformesComponent, TituloPaginaComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmbarazoListComponent {
  private readonly embarazoService = inject(EmbarazoService);
  private readonly i18nService = inject(I18nService);
  private readonly ventanas = ventanas();

  /**
   * The second function runs when the request fails. Its text asks the patient to try again later,
   * while `fallo` below is what stays on the page.
   */
  private readonly informes = carga(
    () => this.embarazoService.getInformesEmbarazo(),
    () => this.ventanas.avisar(t('No se pudo recuperar el listado de informes de embarazo. Inténtalo más tarde.')),
  );
  protected readonly informesEmb = listado(this.informes, {
    filas: (informes) =>
      informes.map(({ idInforme, titulo: recibido, fecha }) => {
        // A title of nothing but spaces counts as missing. Any other title is kept just as
        // received, because it serves as the key for the translation.
        const titulo = recibido?.trim() ? recibido : SIN_TITULO;
        // A report from 2023 without a title is named 'Informe de datos básicos de embarazo -
        // 2023' in Spanish; without a date the dash goes too. Without an `idInforme` no address is
        // built.
        return {
          titulo,
          fecha,
          nombre: this.i18nService.translate(titulo) + (fecha ? ` - ${madridTime(fecha).year}` : ''),
          direccion: idInforme && this.embarazoService.getUrlInformeEmbarazo(idInforme, this.i18nService.getCurrentLanguage()),
        };
      }),
    textos: { titulo: t('Informes disponibles'), vacio: t('No dispones de ningún informe'), fallo: t('No se pudo recuperar el listado de informes') },
    orden: ultimoPrimero('fecha'),
  });
}
