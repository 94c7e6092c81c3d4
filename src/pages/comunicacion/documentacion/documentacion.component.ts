/*
 * Shows reports and photographs as one history, and opens the windows to view them or send new
 * ones. Two independent requests bring the reports and the images; `deInforme` and `deImagen` turn
 * both into `ElementoDocumentacion`, and `informesImagenes` joins, sorts and pages them once
 * neither is loading. From then on `tipo` decides how a row gets its icon, its description and its
 * viewer. If one request fails, the other half is still listed and `fallo` names the missing one.
 * A route parameter can also open the report form on arrival.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, type Type } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { delay, filter, map } from 'rxjs';
import { PropuestasImagenService } from '@core/api/documentos/propuestas-imagen.service';
import { EstadoInforme } from '@core/api/salud/informes.records';
import { InformesService } from '@core/api/salud/informes.service';
import { ventanas } from '@core/dialogs/ventanas';
import { UNASKED } from '@core/http/http-cache.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga, respuesta } from '@shared/peticiones/carga';
import { estadoDe } from '@shared/documentos/estados-informe';
import { FichaComponent } from '@shared/documentos/ficha-informe.component';
import { PdfDialogService } from '@shared/documentos/pdf-dialog.service';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { Listado, ultimoPrimero } from '@shared/listas/listado';
import { ListadoPaginadoComponent } from '@shared/listas/listado-paginado.component';
import { AyudaEmergenteComponent } from '@shared/pantalla/ayuda-emergente.component';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { deImagen, deInforme, TipoDocumentacion, type ElementoDocumentacion } from './elemento-documentacion';
import { GaleriaComponent } from './galeria.component';
import { nombreTipoInforme } from './nombre-tipo-informe';
import { ModalSubidaDocumentosComponent } from './subida/modal-subida-documentos.component';
import { ModalSubidaImagenComponent } from './subida/modal-subida-imagen.component';

/**
 * These texts serve twice, in the notice when a request fails and in `fallo`, so both places say
 * the same. They are also keys of the Basque dictionary.
 */
const FALLO_INFORMES = t('No se pudo recuperar el listado de tus informes. Inténtalo más tarde.');
const FALLO_IMAGENES = t('No se pudo recuperar el listado de tus imágenes. Inténtalo más tarde.');
const FALLO_TODO = t('No se pudo recuperar los informes ni las imágenes');

/** The documents and photographs that the patient has sent to their doctor, and the buttons to send more. */
@Component({
  selector: 'app-documentacion',
  templateUrl: './documentacion.component.html',
  imports: [
    AyudaEmergenteComponent,
    DateTimeZonePipe,
    FichaComponent,
    ListadoPaginadoComponent,
    TituloPaginaComponent,
    TranslateDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentacionComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly i18nService = inject(I18nService);
  private readonly informesService = inject(InformesService);
  private readonly pdfDialogService = inject(PdfDialogService);
  private readonly router = inject(Router);
  private readonly propuestasImagenService = inject(PropuestasImagenService);
  /**
   * The right-hand side is the imported function; from here on `this.ventanas` is the object that
   * it returned.
   */
  private readonly ventanas = ventanas();
  protected readonly isXS = inject(BreakpointService).isXS;
  /**
   * Templates only reach members of the class, so the imported enum has to be repeated as a field.
   */
  protected readonly EstadoInforme = EstadoInforme;
  /**
   * This is the shared function from `estados-informe`, not the private one of the same name in
   * `elemento-documentacion`.
   */
  protected readonly estadoDe = estadoDe;

  /** The names of the kinds of image. The rows also work without them. */
  private readonly tiposImagen = carga(() => this.propuestasImagenService.getTiposImagenes()).datos;
  /**
   * Supplies the names of the kinds of report. It gives no notice on failure: the rows are still
   * listed, and `tipoDesc` returns an empty text for them.
   */
  private readonly infoMisInformes = carga(() => this.informesService.getInfoMisInformes()).datos;
  /**
   * The conversion to the common shape happens inside the request, so that `datos` can be joined
   * with the images without further checks.
   */
  private readonly informes = carga(
    () => this.informesService.getMisInformes().pipe(map((informes) => informes.map(deInforme))),
    () => this.ventanas.avisar(FALLO_INFORMES),
  );
  /**
   * Here `fecha` is the day of reception, and that is the date by which photographs take their
   * place among the reports.
   */
  private readonly imagenes = carga(
    () => this.propuestasImagenService.getTodasMisImagenes().pipe(map((imagenes) => imagenes.map(deImagen))),
    () => this.ventanas.avisar(FALLO_IMAGENES),
  );
  /**
   * True while at least one of the two requests is loading. Showing the first to arrive would make
   * rows jump when the second is sorted in between.
   */
  private readonly cargando = computed(() => [this.informes, this.imagenes].some(({ estado }) => estado() === 'cargando'));
  /**
   * The state is only ever 'cargando' or 'lista'. A request that failed without data counts as an
   * empty half through `?? []`, so 5 reports and failed images still give a list of 5 rows, on one
   * page of 8.
   */
  protected readonly informesImagenes = new Listado(
    computed(() => (this.cargando() ? 'cargando' : 'lista')),
    computed(() => (this.cargando() ? [] : [...(this.informes.datos() ?? []), ...(this.imagenes.datos() ?? [])])),
    {
      textos: { titulo: t('Histórico'), vacio: t('No has subido ningún documento o imagen aún'), fallo: FALLO_TODO },
      porPagina: 8,
      orden: ultimoPrimero('fecha'),
    },
  );
  /** Says which part of the list is missing. */
  protected readonly fallo = computed(() => {
    // A half counts as missing if its request failed or its `atrasada` is set. With only the
    // images missing the result is `FALLO_IMAGENES`, with both it is `FALLO_TODO`, and with
    // neither it is an empty text.
    const [sinInformes, sinImagenes] = [this.informes, this.imagenes].map(({ estado, atrasada }) => estado() === 'fallida' || atrasada());
    if (sinInformes && sinImagenes) return FALLO_TODO;
    return (sinInformes && FALLO_INFORMES) || (sinImagenes && FALLO_IMAGENES) || '';
  });

  /**
   * The subscription belongs in the constructor because `inject` and `takeUntilDestroyed()`
   * without an argument need an injection context. `filter` drops a missing or empty parameter,
   * and `delay(0)` leaves the opening of the window for a later task, once the component has been
   * constructed.
   */
  constructor() {
    // Other pages can lead directly to the form.
    inject(ActivatedRoute)
      .paramMap.pipe(
        filter((params) => !!params.get('subirInforme')),
        delay(0),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        // The address set below no longer carries `subirInforme`, so the filter stops any new
        // emission and the form does not open a second time.
        this.openModalDocumentos();
        // "Back" and a reload then show the list, and not the form again.
        void this.router.navigate(['/comunicacion/documentacion'], { replaceUrl: true, ...UNASKED });
      });
  }

  protected icono = ({ tipo }: ElementoDocumentacion) => (tipo === TipoDocumentacion.Imagen ? 'icon-picture' : '');

  /**
   * `tipo` has to be checked before `clase` is looked up, because reports and images number their
   * kinds separately and the same number can stand in both lists. Kinds of image have one
   * description, which goes through the translations; kinds of report bring their own names. For
   * example, in Basque a report whose `nombre_eu` is empty shows `nombre_es`.
   */
  protected tipoDesc({ tipo, clase }: ElementoDocumentacion): string {
    if (tipo === TipoDocumentacion.Imagen) {
      return this.i18nService.translate(this.tiposImagen()?.find(({ codigo }) => codigo === clase)?.descripcion ?? '');
    }
    return nombreTipoInforme(
      this.infoMisInformes()?.tiposInformes.find(({ id }) => id === clase),
      this.i18nService.getCurrentLanguage(),
    );
  }

  /**
   * Reports open from an address, while photographs must first be requested by their identifier.
   * The `id` is not checked here: elements with a blank one carry `EstadoInforme.NoDisponible`.
   */
  protected showInformeImagen({ tipo, id, titulo }: ElementoDocumentacion): void {
    if (tipo === TipoDocumentacion.Imagen) void this.getImagenesById(id, titulo);
    else this.pdfDialogService.openPdfDialog(this.informesService.getUrlInforme(id), titulo ?? '');
  }

  private async getImagenesById(id: string | null, titulo: string | null): Promise<void> {
    // This runs after construction, outside an injection context, so `takeUntilDestroyed` needs
    // the stored `destroyRef`. The `catch` turns a failure into an empty array, which then gets
    // the same notice as an answer without photographs.
    const peticion = respuesta(this.propuestasImagenService.getMisImagenes(id).pipe(takeUntilDestroyed(this.destroyRef))).catch(() => []);
    const imagenes = await this.ventanas.progreso(peticion, t('Cargando'));
    // An empty array is truthy and goes on to the next check. Only a missing result from
    // `progreso` ends here, without a notice.
    if (!imagenes) return;
    if (!imagenes.length) return void this.ventanas.avisar(t('Ha habido un error al obtener las imágenes. Inténtalo de nuevo más tarde.'));
    // `inputs` fills the required input `imagenes` of `GaleriaComponent`, so the names must match.
    void this.ventanas.abrir(GaleriaComponent, { title: titulo ?? '', inputs: { imagenes }, dialogClass: 'dialogo--galeria' });
  }

  /**
   * Both openers are fields, and field initialisers run before the constructor body, so the
   * subscription there can already call them.
   */
  protected openModalImagen = () => this.abrir(ModalSubidaImagenComponent, t('Subir una imagen'));
  protected openModalDocumentos = () => this.abrir(ModalSubidaDocumentosComponent, t('Subir un informe'));

  /**
   * Nothing waits for the window to close, so sending a document does not by itself reload the
   * list from here.
   */
  private abrir(formulario: Type<unknown>, title: string): void {
    void this.ventanas.abrir(formulario, { title, long: true, showCloseButton: 'fixed' });
  }
}
