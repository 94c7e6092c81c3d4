import { afterNextRender, ChangeDetectionStrategy, Component, ElementRef, inject, Injector, input, signal, viewChild } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { envio } from '../peticiones/envio';
import { documentosYZip, MIB, rechazo } from './limites';
import { UploadFileService, type Condiciones } from './upload-file.service';

let controles = 0;

/**
 * The files of a form, chosen or dropped, in the patient's order:
 *
 *     <upload-file #adjuntos url="InformesService.svc/subirInforme" [maxFileSize]="16 * MIB" [mimeTypes]="documentos" />
 *
 *     if (!adjuntos.comprobar()) return;
 *     const respuesta = await adjuntos.subir({ titulo, descripcion }, t('Envío de solicitud'));
 *     if (respuesta !== null) …   // sent; otherwise the patient knows why not, and can try again
 */
@Component({
  selector: 'upload-file',
  templateUrl: './upload-file.component.html',
  styleUrl: './upload-file.component.scss',
  imports: [TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadFileComponent {
  readonly url = input.required<string>();
  readonly maxFileSize = input(2 * MIB);
  readonly mimeTypes = input(documentosYZip);
  readonly textoSelecciona = input(t('Selecciona documentos'));
  readonly titulo = input('');
  /** What may be sent. */
  readonly subtitulo = input('');

  readonly ficheros = signal<readonly File[]>([]);
  /** Each reason once, with the files that it is about. */
  protected readonly errores = signal<ReadonlyMap<string, readonly string[]>>(new Map());
  protected readonly id = `adjuntar-${controles++}`;
  protected readonly encima = signal(false);
  protected readonly arrastrado = signal<File | null>(null);

  private readonly envio = envio();
  /** A hint for the button that sends. */
  readonly enCurso = this.envio.enCurso;
  private readonly uploadFileService = inject(UploadFileService);
  private readonly injector = inject(Injector);
  private readonly selector = viewChild.required<ElementRef<HTMLInputElement>>('selector');
  private readonly lista = viewChild<ElementRef<HTMLElement>>('lista');

  /** Whether a file is chosen. The control itself says so when none is. */
  comprobar(): boolean {
    const hay = this.ficheros().length > 0;
    this.errores.set(new Map(hay ? [] : [[t('Debes seleccionar al menos un archivo'), []]]));
    return hay;
  }

  /**
   * Sends the files, and what the patient typed, and gives the server's reply; null when it was not sent, as while an earlier
   * send still runs. A refusal by the server also empties the list: it may have been about the files. One that has changed since
   * it was chosen leaves the list, to be chosen again.
   * @param datos where they take a while, their promise: the send has begun by then
   */
  async subir(datos: object | Promise<object>, titulo: string, condiciones?: Condiciones): Promise<string | null> {
    const [url, adjuntos] = [this.url(), this.ficheros().map((file) => ({ file }))];
    const subida = await this.envio.ejecutar(async () => this.uploadFileService.uploadFiles(url, adjuntos, await datos, titulo, condiciones));
    if (subida?.estado === 'rechazada') this.ficheros.set([]);
    if (subida?.estado === 'cambiada') this.ficheros.update((ficheros) => ficheros.filter((file) => !subida.ficheros.includes(file)));
    return subida?.estado === 'enviada' ? subida.respuesta : null;
  }

  protected elegir(files: FileList | null | undefined): void {
    const errores = new Map<string, string[]>();
    for (const file of files ?? []) {
      const motivo = rechazo(file, this.ficheros(), this.mimeTypes(), this.maxFileSize());
      if (motivo) errores.set(motivo, [...(errores.get(motivo) ?? []), file.name]);
      else this.ficheros.update((ficheros) => [...ficheros, file]);
    }
    this.errores.set(errores);
    // The same file can be chosen again, after its removal.
    this.selector().nativeElement.value = '';
  }

  protected quitar(file: File): void {
    this.ficheros.update((ficheros) => ficheros.filter((otro) => otro !== file));
    this.errores.set(new Map());
    this.selector().nativeElement.focus();
  }

  /** With the arrows; the handle keeps the focus while its row moves. */
  protected desplazar(event: Event, file: File, pasos: number): void {
    event.preventDefault();
    this.mover(file, this.ficheros().indexOf(file) + pasos);
    afterNextRender(() => (event.target as HTMLElement).focus(), { injector: this.injector });
  }

  /** With the mouse by the whole row, with a finger by its handle: elsewhere a finger scrolls the page. */
  protected coger(event: PointerEvent, file: File): void {
    const sobre = (selector: string) => (event.target as Element).closest(selector);
    if (sobre('.adjuntar__quitar') || (event.pointerType !== 'mouse' && !sobre('.adjuntar__asa'))) return;
    this.lista()!.nativeElement.setPointerCapture(event.pointerId);
    this.arrastrado.set(file);
  }

  protected arrastrar({ clientY }: PointerEvent): void {
    const file = this.arrastrado();
    if (!file) return;
    const filas = [...this.lista()!.nativeElement.children].map((fila) => fila.getBoundingClientRect());
    const destino = filas.findIndex(({ top, bottom }) => clientY >= top && clientY < bottom);
    if (destino >= 0) this.mover(file, destino);
  }

  private mover(file: File, destino: number): void {
    const otros = this.ficheros().filter((otro) => otro !== file);
    if (destino >= 0 && destino <= otros.length) this.ficheros.set([...otros.slice(0, destino), file, ...otros.slice(destino)]);
  }
}
