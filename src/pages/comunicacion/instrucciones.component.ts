/*
 * Lists the patient's instructions and recommendations, five to a page. An instruction is either a
 * link to another site or a document, and enlace tells the two apart for the template. Documents
 * are fetched by their id and shown in the PDF dialog. A failed load of the list opens a warning
 * window, besides the text that the list itself holds.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TipoInstruccion, type Instruccion } from '@core/api/documentos/instrucciones.records';
import { InstruccionesService } from '@core/api/documentos/instrucciones.service';
import { ventanas } from '@core/dialogs/ventanas';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { PdfDialogService } from '@shared/documentos/pdf-dialog.service';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { listado } from '@shared/listas/listado';
import { ListadoPaginadoComponent } from '@shared/listas/listado-paginado.component';
import { direccionExterior } from '@shared/enlaces/direccion-exterior';
import { ExternalLinkDirective } from '@shared/enlaces/external-link.directive';

/** Instructions to read before a test or during a treatment. */
@Component({
  selector: 'app-instrucciones',
  templateUrl: './instrucciones.component.html',
  imports: [DateTimeZonePipe, ExternalLinkDirective, ListadoPaginadoComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InstruccionesComponent {
  private readonly instruccionesService = inject(InstruccionesService);
  private readonly ventanas = ventanas();
  private readonly pdfDialogService = inject(PdfDialogService);
  /** The dates keep the format of the language in which the page was opened. */
  protected readonly language = inject(I18nService).getCurrentLanguage();
  /**
   * Exposed as a field because a template can reach only the members of its class, not the imports
   * of the module.
   */
  protected readonly TipoInstruccion = TipoInstruccion;

  /**
   * No orden is given here, unlike in the lists of sick leaves and test requests, so this page
   * asks for no sorting of its own.
   */
  protected readonly instrucciones = listado(
    carga(
      () => this.instruccionesService.getInstruccionesRecomendaciones(),
      () => this.ventanas.avisar(t('No se pudo recuperar el listado de instrucciones y recomendaciones. Inténtalo más tarde.')),
    ),
    {
      textos: {
        titulo: t('Instrucciones y recomendaciones'),
        vacio: t('No dispones de ninguna instrucción ni recomendación'),
        fallo: t('No se pudo recuperar el listado de instrucciones y recomendaciones'),
      },
      porPagina: 5,
    },
  );

  /**
   * Gives false for any other type without looking at enlaceDocumento. For the link type the
   * result is whatever direccionExterior makes of the address, so the template should use this
   * value and not the raw field.
   */
  protected enlace = ({ tipoPublicacion, enlaceDocumento }: Instruccion) =>
    tipoPublicacion === TipoInstruccion.enlace && direccionExterior(enlaceDocumento);

  protected verDocumento({ id, descripcion }: Instruccion): void {
    // The description serves as the title, and null or undefined becomes an empty text. No failure
    // text is passed, unlike in the other calls to openPdfDialog.
    this.pdfDialogService.openPdfDialog(this.instruccionesService.getDocumento(id), descripcion ?? '');
  }
}
