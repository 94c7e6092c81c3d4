import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  ErrorHandler,
  inject,
  input,
  signal,
  viewChild,
  ViewEncapsulation,
  type OnInit,
} from '@angular/core';
import { catchError, filter, forkJoin, from, switchMap, tap, type Observable } from 'rxjs';
import { EnvService } from '@core/config/env.service';
import { PrintService } from '@core/device/print.service';
import { Ventana } from '@core/dialogs/dialog.types';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DownloadPdfService } from './download-pdf.service';
import { HojasPdfComponent } from './hojas-pdf.component';
import type { PdfRenderer } from './pdf-renderer';
import { CargandoComponent } from '../peticiones/cargando.component';

const PASO = 0.25;

/** The library's names for errors in the document itself. The app cannot repair a document, so it does not report these errors. */
const AJENO = /^(InvalidPDF|Password|ParserEOF|XRef\w+)Exception|^FormatError/;

const CON_CLAVE = t('Este documento está protegido con una contraseña. Descárgalo para abrirlo con otro programa.');

/** Shows a document of the server, a page at a time. Zoom 1 fills the width of the window. */
@Component({
  selector: 'pdf-modal-dialog',
  templateUrl: './pdf-modal-dialog.component.html',
  styleUrl: './pdf-modal-dialog.component.scss',
  imports: [CargandoComponent, TranslateDirective, TranslatePipe],
  // These styles also size the window around the viewer, and reach the canvas that the renderer makes.
  encapsulation: ViewEncapsulation.None,
  host: { '(document:keydown.control.p)': 'printAll($event)', '(document:keydown.meta.p)': 'printAll($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdfModalDialogComponent implements OnInit {
  readonly pdfSrc = input.required<string>();
  readonly pdfTitle = input.required<string>();
  readonly errorMsg = input.required<string>();
  readonly documento = input.required<Observable<ArrayBuffer>>();

  protected readonly ZOOM_MIN = 0.5;
  protected readonly ZOOM_MAX = 4;
  protected readonly CON_CLAVE = CON_CLAVE;
  protected readonly estado = signal<'cargando' | 'lista' | 'fallida'>('cargando');
  /** True when a password protects the document: this viewer cannot ask for one. */
  protected readonly conClave = signal(false);
  protected readonly page = signal(1);
  protected readonly totalPages = signal(0);
  protected readonly zoom = signal(1);
  protected readonly imprimiendo = signal(false);
  /** On iOS the system's own pinch enlarges the page. */
  protected readonly isIOS = inject(EnvService).isPhoneAppIOS();
  /** The distance between two fingers, and the zoom, when the fingers touched the page. */
  protected pellizco: { distancia: number; zoom: number } | null = null;

  private readonly ventana = inject(Ventana);
  private readonly downloadPdfService = inject(DownloadPdfService);
  private readonly printService = inject(PrintService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly destroyRef = inject(DestroyRef);
  private readonly hoja = viewChild<ElementRef<HTMLElement>>('hoja');
  private readonly ancho = signal(0);
  private renderer?: PdfRenderer;
  /** The document on screen, for saving. It is a copy, because the renderer takes the original bytes away. */
  private copia?: Blob;
  private pintada = 0;

  constructor() {
    effect((onCleanup) => {
      const hoja = this.hoja()?.nativeElement;
      if (!hoja) return;
      const observer = new ResizeObserver(() => this.ancho.set(hoja.clientWidth));
      observer.observe(hoja);
      onCleanup(() => observer.disconnect());
    });
    effect(() => {
      if (this.totalPages() && this.ancho()) void this.pintar(this.page(), this.ancho() * this.zoom());
    });
  }

  ngOnInit(): void {
    const bytes = this.documento().pipe(tap((data) => (this.copia = new Blob([data], { type: 'application/pdf' }))));
    const lector = from(this.modalDialogService.ofPage().traer(import('./pdf-renderer'))).pipe(filter(Boolean));
    const carga = forkJoin([lector, bytes.pipe(catchError(() => [null]))])
      .pipe(switchMap(([{ PdfRenderer }, data]) => (data ? (this.renderer = new PdfRenderer()).open(data) : [0])))
      .subscribe({
        next: (paginas) => (paginas ? this.totalPages.set(paginas) : this.estado.set('fallida')),
        error: (error) => this.onError(error),
        // No document or no renderer came, and another window has told the patient why: an empty viewer would only be in the way.
        complete: () => this.renderer || this.estado() === 'fallida' || this.ventana.cerrar(),
      });
    this.destroyRef.onDestroy(() => {
      carga.unsubscribe();
      this.renderer?.close();
    });
  }

  protected prevPage = () => this.page.update((page) => Math.max(page - 1, 1));
  protected nextPage = () => this.page.update((page) => Math.min(page + 1, this.totalPages()));
  protected zoomOut = () => this.ampliar(this.zoom() - PASO);
  protected zoomIn = () => this.ampliar(this.zoom() + PASO);
  protected fit = () => this.ampliar(1);
  protected downloadPDF = () => this.downloadPdfService.downloadPDF(this.pdfSrc(), this.pdfTitle(), this.copia);

  /** A long document takes a while to draw. A second press meanwhile does nothing, or the document would be drawn again. */
  protected async printPDF(): Promise<void> {
    if (this.imprimiendo()) return;
    this.imprimiendo.set(true);
    try {
      const hojas = await this.renderer!.pictures();
      await this.printService.printPage(HojasPdfComponent, { hojas, titulo: this.pdfTitle() }, `${this.pdfTitle() || 'Informe'}.pdf`);
    } catch (error) {
      this.onError(error);
    }
    this.imprimiendo.set(false);
  }

  /** By itself, the browser would print only the page on screen. */
  protected printAll(event: Event): void {
    if (this.estado() !== 'lista') return;
    event.preventDefault();
    void this.printPDF();
  }

  protected pellizcar(dedos: TouchList): void {
    if (this.isIOS || dedos.length !== 2) return;
    const distancia = Math.hypot(dedos[0].clientX - dedos[1].clientX, dedos[0].clientY - dedos[1].clientY);
    this.pellizco ??= { distancia, zoom: this.zoom() };
    this.ampliar((this.pellizco.zoom * distancia) / this.pellizco.distancia);
  }

  private ampliar(zoom: number): void {
    this.zoom.set(Math.min(Math.max(Math.round(zoom / PASO) * PASO, this.ZOOM_MIN), this.ZOOM_MAX));
  }

  /** The old drawing stays until the new one is ready. A new page starts at its top; the same page keeps its scroll position. */
  private async pintar(page: number, ancho: number): Promise<void> {
    try {
      const canvas = await this.renderer!.draw(page, ancho);
      const hoja = this.hoja()?.nativeElement;
      if (!canvas || !hoja) return;
      const x = (hoja.scrollLeft + hoja.clientWidth / 2) / hoja.scrollWidth;
      const y = page === this.pintada ? hoja.scrollTop / hoja.scrollHeight : 0;
      hoja.replaceChildren(canvas);
      hoja.scrollTo(x * hoja.scrollWidth - hoja.clientWidth / 2, y * hoja.scrollHeight);
      this.pintada = page;
      this.estado.set('lista');
      // The page can be read without the text for screen readers, so a failure here is only reported.
      this.renderer!.describe(page, canvas).catch((error) => this.informar(error));
    } catch (error) {
      this.onError(error);
    }
  }

  private onError(error: unknown): void {
    this.conClave.set((error as Error)?.name === 'PasswordException');
    this.estado.set('fallida');
    this.informar(error);
  }

  /** @param error an error from the library's thread has its own name in `details` */
  private informar(error: any): void {
    if (!AJENO.test(error.details ?? error)) this.errorHandler.handleError(error);
  }
}
