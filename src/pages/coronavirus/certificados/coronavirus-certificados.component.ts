import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { EMPTY, shareReplay, type Observable } from 'rxjs';
import { TipoCertificadoCovid, type CertificadoVerde } from '@core/api/coronavirus/coronavirus.records';
import { CoronavirusService } from '@core/api/coronavirus/coronavirus.service';
import { ventanas } from '@core/dialogs/ventanas';
import { InAppBrowserPlugin } from '@core/plugins/in-app-browser.plugin';
import { HttpCacheService } from '@core/http/http-cache.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { environment } from '@env/environment';
import { PdfDialogService } from '@shared/documentos/pdf-dialog.service';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { listado, ultimoPrimero } from '@shared/listas/listado';
import { ListadoPaginadoComponent } from '@shared/listas/listado-paginado.component';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { aceptada, carga } from '@shared/peticiones/carga';
import { envio } from '@shared/peticiones/envio';
import { CajaInformacionComponent } from '../caja-informacion.component';
import { CodigoQrComponent } from './codigo-qr.component';

const TITULOS = new Map([
  [TipoCertificadoCovid.vacunacion, t('Certificado de vacunación')],
  [TipoCertificadoCovid.pruebasDiagnosticas, t('Certificado de pruebas diagnósticas')],
  [TipoCertificadoCovid.recuperacion, t('Certificado de recuperación')],
]);

const FALLO = t('Ha habido un problema al cargar el certificado. Inténtalo más tarde.');

/** The patient's European certificates, each as a document and as a QR code, and the buttons that make new ones. */
@Component({
  selector: 'app-coronavirus-certificados',
  templateUrl: './coronavirus-certificados.component.html',
  imports: [CajaInformacionComponent, FormatDatePipe, ListadoPaginadoComponent, TituloPaginaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoronavirusCertificadosComponent {
  private readonly breakpointService = inject(BreakpointService);
  private readonly coronavirusService = inject(CoronavirusService);
  private readonly i18nService = inject(I18nService);
  private readonly memory = inject(HttpCacheService);
  private readonly pdfDialogService = inject(PdfDialogService);
  private readonly ventanas = ventanas();

  protected readonly tipos = [...TITULOS.keys()];
  /** Patients hold only a phone or a tablet in front of a scanner. */
  protected readonly conCodigoQR = computed(() => this.breakpointService.isXS() || this.breakpointService.isTablet());

  protected readonly certificados = listado(
    carga(() => this.coronavirusService.getCertificadosVerdes()),
    {
      textos: {
        titulo: t('Certificados solicitados'),
        vacio: t('No dispones de ningún certificado'),
        fallo: t('No se pudo recuperar el listado de certificados'),
      },
      orden: ultimoPrimero('fechaEmision'),
    },
  );
  /** The certificates can be made without this information. */
  protected readonly info = carga(() => this.coronavirusService.getInfoCertificados());

  /** Makes one certificate of each kind at a time: a second press shows the same one. */
  private readonly generaciones = new Map(
    this.tipos.map((tipo) => [tipo, { envio: envio(), documento: EMPTY as Observable<ArrayBuffer>, aLaVista: false }]),
  );

  protected readonly getTextoCertificado = (tipo: TipoCertificadoCovid) => TITULOS.get(tipo) ?? '';
  protected readonly getTextoBoton = (tipo: TipoCertificadoCovid) =>
    this.info.datos()?.botones?.find(({ tipoCertificado }) => tipoCertificado === tipo)?.textoBotonGenerarEs ?? '';

  protected showPdf({ idCertificado, tipoCertificado }: CertificadoVerde): void {
    this.mostrar(this.coronavirusService.getCertificadoById(idCertificado), tipoCertificado);
  }

  protected showQR({ idCertificado }: CertificadoVerde): void {
    void this.ventanas.avisar(CodigoQrComponent, {
      title: t('Código QR'),
      boton: t('Cerrar'),
      showCloseButton: 'fixed',
      inputs: { idCertificado },
    });
  }

  /**
   * The request for the document makes the certificate. So the request always runs to its end, even if the patient closes the
   * viewer, and then the list is read again: the certificate may exist even if it could not be shown.
   */
  protected async generarCertificado(tipo: TipoCertificadoCovid): Promise<void> {
    const direccion = this.coronavirusService.generarCertificado(tipo);
    const generacion = this.generaciones.get(tipo)!;
    const { envio } = generacion;
    const enMarcha = envio.enCurso();
    if (!enMarcha) generacion.documento = this.pdfDialogService.pedir(direccion).pipe(shareReplay(1));
    this.mostrar(direccion, tipo, generacion.documento);
    generacion.aLaVista = true;
    void this.pdfDialogService.onCerrar().then(() => (generacion.aLaVista = false));
    if (enMarcha) return;

    const hecho = await envio.ejecutar(() => aceptada(generacion.documento).catch(() => null));
    this.memory.expire();
    if (generacion.aLaVista) return;
    // The patient may be looking at another certificate now, so the title names this one.
    if (hecho === null) void envio.avisar(FALLO, { titulo: this.getTextoCertificado(tipo) });
    else if (hecho && !envio.enPantalla()) void envio.avisar(t('Certificado generado correctamente.'), { tipo: 'info' });
  }

  protected irUrlMinisterio(): void {
    InAppBrowserPlugin.browse(environment.paginas.certificadoCovid[this.i18nService.getCurrentLanguage()]);
  }

  private mostrar(direccion: string, tipo: TipoCertificadoCovid, documento?: Observable<ArrayBuffer>): void {
    this.pdfDialogService.openPdfDialog(direccion, this.getTextoCertificado(tipo), FALLO, documento);
  }
}
