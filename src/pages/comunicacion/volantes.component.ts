/*
 * Lists the patient's requests for tests, five to a page and ordered by fecha, and opens the
 * printable document of each. Whether a request has a document depends on one field,
 * idPrePeticion: estado turns it into the state shown, and showPdfVolante uses it to fetch the
 * document. A failed load of the list is reported only through the list's fallo text, as carga
 * gets no handler for it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { getTipoCentro, type PeticionVolante } from '@core/api/documentos/volantes.records';
import { VolantesService } from '@core/api/documentos/volantes.service';
import { EstadoInforme } from '@core/api/salud/informes.records';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { FichaComponent } from '@shared/documentos/ficha-informe.component';
import { PdfDialogService } from '@shared/documentos/pdf-dialog.service';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { listado, ultimoPrimero } from '@shared/listas/listado';
import { ListadoPaginadoComponent } from '@shared/listas/listado-paginado.component';
import { FormatoNombrePipe } from '@shared/textos/textos.pipes';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';

/** Requests for tests, which the patient prints and takes to the laboratory. */
@Component({
  selector: 'app-volantes',
  templateUrl: './volantes.component.html',
  imports: [DateTimeZonePipe, FichaComponent, FormatoNombrePipe, ListadoPaginadoComponent, TituloPaginaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VolantesComponent {
  private readonly pdfDialogService = inject(PdfDialogService);
  private readonly volantesService = inject(VolantesService);
  /** The dates keep the format of the language in which the page was opened. */
  protected readonly language = inject(I18nService).getCurrentLanguage();
  /**
   * An imported function, made a member so that the template can call it.
   */
  protected readonly getTipoCentro = getTipoCentro;

  /**
   * The order is set on fecha, so a change to that field's name in PeticionVolante has to be
   * repeated here.
   */
  protected readonly peticionesVolantes = listado(
    carga(() => this.volantesService.getPeticionesVolantes()),
    {
      textos: {
        titulo: t('Peticiones disponibles'),
        vacio: t('No dispones de ninguna petición/volante'),
        fallo: t('No se pudo recuperar las peticiones/volantes'),
      },
      porPagina: 5,
      orden: ultimoPrimero('fecha'),
    },
  );

  /** A request without a number has no document. */
  protected estado = ({ idPrePeticion }: PeticionVolante) => (idPrePeticion ? EstadoInforme.Disponible : EstadoInforme.NoDisponible);

  /**
   * Meant for requests that estado reports as Disponible: the identifier goes to the service
   * without a check, so the caller has to leave out requests without one. The name of the centre
   * becomes the title of the dialog.
   */
  protected showPdfVolante({ idPrePeticion, centro }: PeticionVolante): void {
    // Marked with t like the other texts, so that the Spanish sentence can serve as the key for
    // its translation.
    const fallo = t('Ha habido un problema al cargar la petición/volante. Inténtalo más tarde.');
    this.pdfDialogService.openPdfDialog(this.volantesService.getPeticionVolante(idPrePeticion), centro, fallo);
  }
}
