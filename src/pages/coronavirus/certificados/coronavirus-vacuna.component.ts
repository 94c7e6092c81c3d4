/*
 * Asks the service about the patient's vaccination proof and offers it as a PDF when the answer
 * says that there is one. The answer held in infoVacuna feeds both showCertificado and the title
 * that descargarCertificado gives to the PDF dialog. The dialog gets its own failure text,
 * separate from the one for the first request.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { CoronavirusService } from '@core/api/coronavirus/coronavirus.service';
import { ventanas } from '@core/dialogs/ventanas';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { PdfDialogService } from '@shared/documentos/pdf-dialog.service';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { carga } from '@shared/peticiones/carga';
import { CargandoComponent } from '@shared/peticiones/cargando.component';

/** The health service's own proof that the patient was vaccinated. */
@Component({
  selector: 'app-coronavirus-vacuna',
  templateUrl: './coronavirus-vacuna.component.html',
  imports: [CargandoComponent, TituloPaginaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoronavirusVacunaComponent {
  private readonly coronavirusService = inject(CoronavirusService);
  private readonly pdfDialogService = inject(PdfDialogService);
  private readonly ventanas = ventanas();
  protected readonly idioma = inject(I18nService).getCurrentLanguage;

  protected readonly infoVacuna = carga(
    () => this.coronavirusService.getInfoCertificadoVacunaCovid(),
    () => this.ventanas.avisar(t('No se pudo recuperar el justificante de vacunación de la COVID-19. Inténtalo más tarde.')),
  );
  /**
   * False while there are no data yet, and also when the answer has no presenciaCertificado.
   */
  protected readonly showCertificado = computed(() => !!this.infoVacuna.datos()?.presenciaCertificado);

  protected descargarCertificado(): void {
    // The title falls back with || and not ??, so an empty titulo in the answer is replaced as
    // well as a missing one.
    this.pdfDialogService.openPdfDialog(
      this.coronavirusService.getUrlCertificadoVacuna(),
      this.infoVacuna.datos()?.titulo || t('Justificante vacunación COVID-19'),
      t('Ha habido un problema al cargar el justificante. Inténtalo más tarde.'),
    );
  }
}
