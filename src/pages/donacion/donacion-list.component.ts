/*
 * Turns the blood bank's donation records into rows that the shared report list can show, and adds
 * a link to the donor's summary report. The request gives the raw records, `filas` builds a name,
 * a detail and an address for each, and `listado` orders and pages them. The fields are set from
 * top to bottom, so the services have to stay above the fields that use them.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DonacionService } from '@core/api/salud/donacion.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { environment } from '@env/environment';
import { carga } from '@shared/peticiones/carga';
import { InformeDirective } from '@shared/documentos/informe.directive';
import { ListaInformesComponent } from '@shared/documentos/lista-informes.component';
import { PaginaExteriorDirective } from '@shared/enlaces/pagina-exterior.directive';
import { TelefonoComponent } from '@shared/enlaces/telefono.component';
import { listado, ultimoPrimero } from '@shared/listas/listado';

/** The blood bank's reports on the patient's donations, and how to make the next donation. */
@Component({
  selector: 'app-donacion-list',
  templateUrl: './donacion-list.component.html',
  imports: [InformeDirective, ListaInformesComponent, PaginaExteriorDirective, TelefonoComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DonacionListComponent {
  private readonly donacionService = inject(DonacionService);
  private readonly i18nService = inject(I18nService);
  /**
   * This keeps the function and not its result, so the language is read at the moment of the call.
   */
  protected readonly idioma = this.i18nService.getCurrentLanguage;
  protected readonly paginas = environment.paginas;
  protected readonly telefono = environment.telefonoDonantes;

  /**
   * Both notices quote the label of the button, so a new label means changing them here and in the
   * Basque dictionary.
   */
  protected readonly avisoCita = t('Al seleccionar "Continuar", se abrirá la página Web de citación de DONEA.');
  protected readonly avisoInfo = t('Al seleccionar "Continuar", se abrirá la página Web de DONEA donde podrás consultar más información.');

  private readonly informes = carga(() => this.donacionService.getInformesDonacion());
  protected readonly informesDonacion = listado(this.informes, {
    // The order works on `fecha`, so each row has to carry it. A record without a title gets an
    // empty name, and one without a centre gets no detail, which avoids a lone 'Centro:' label.
    // With pages of 5, 12 reports make pages of 5, 5 and 2.
    filas: (informes) =>
      informes.map(({ idDonacion, titulo, fecha, tipo, centro }) => ({
        titulo,
        fecha,
        tipo,
        nombre: this.i18nService.translate(titulo ?? ''),
        dato: centro && `${this.i18nService.instant(t('Centro:'))} ${centro}`,
        direccion: this.donacionService.getUrlInformeDonacion(idDonacion),
      })),
    textos: {
      titulo: t('Informes de analíticas para donación'),
      vacio: t('No dispones de ningún informe de analítica para donación'),
      fallo: t('No se pudo recuperar el listado de informes de analíticas para donación.'),
    },
    porPagina: 5,
    orden: ultimoPrimero('fecha'),
  });
  /**
   * The summary is a single report with a fixed address, so it stays outside the list and does not
   * depend on its request.
   */
  protected readonly resumen = { titulo: t('Resumen historial del donante'), direccion: this.donacionService.getUrlHistorialDonacion() };
}
