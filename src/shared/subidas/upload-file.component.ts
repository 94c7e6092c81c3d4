import { afterNextRender, ChangeDetectionStrategy, Component, ElementRef, inject, Injector, input, signal, viewChild } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { envio } from '../peticiones/envio';
import { documentosYZip, MIB, rechazo } from './limites';
import { UploadFileService, type Condiciones } from './upload-file.service';

let controles = 0;

/**
 * The files of a form, chosen or dropped, in the order that the patient gives them:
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
  /** Says what may be sent. */
  readonly subtitulo = input('');

  readonly ficheros = signal<readonly File[]>([]);
  /** The reasons for refused files, each with the names of its files. */
  protected readonly errores = signal<ReadonlyMap<string, readonly string[]>>(new Map());
  protected readonly id = `adjuntar-${controles++}`;
  protected readonly encima = signal(false);
  protected readonly arrastrado = signal<File | null>(null);

  private readonly envio = envio();
  /** For disabling the button that sends. */
  readonly enCurso = this.envio.enCurso;
  private readonly uploadFileService = inject(UploadFileService);
  private readonly injector = inject(Injector);
  private readonly selector = viewChild.required<ElementRef<HTMLInputElement>>('selector');
  private readonly lista = viewChild<ElementRef<HTMLElement>>('lista');

  /** True when a file is chosen. Otherwise the control shows the error. */
  comprobar(): boolean {
    const hay = this.ficheros().length > 0;
    this.errores.set(new Map(hay ? [] : [[t('Debes seleccionar al menos un archivo'), []]]));
    return hay;
  }

  /**
   * Sends the files and the patient's text, and returns the server's reply. Null when nothing was sent, also because an
   * earlier send is still running. When the server refuses the send, the list is emptied, because the files may be the
   * reason. A file that has changed since the patient chose it leaves the list, and they can choose it again.
   * @param datos a promise, if the data takes a while: the send counts as begun meanwhile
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
    // So the patient can choose the same file again after removing it.
    this.selector().nativeElement.value = '';
  }

  protected quitar(file: File): void {
    this.ficheros.update((ficheros) => ficheros.filter((otro) => otro !== file));
    this.errores.set(new Map());
    this.selector().nativeElement.focus();
  }

  /** Moves a file with the arrow keys. Its handle keeps the focus while the row moves. */
  protected desplazar(event: Event, file: File, pasos: number): void {
    event.preventDefault();
    this.mover(file, this.ficheros().indexOf(file) + pasos);
    afterNextRender(() => (event.target as HTMLElement).focus(), { injector: this.injector });
  }

  /** The mouse can drag the whole row, a finger only the handle: elsewhere a finger scrolls the page. */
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
