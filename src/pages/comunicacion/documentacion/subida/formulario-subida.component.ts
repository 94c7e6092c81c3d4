import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ModalDialogComponent } from '@core/dialogs/modal-dialog.component';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CampoComponent } from '@shared/formularios/campo.component';
import { esCorreo } from '@shared/formularios/validadores';
import { scrollToElement } from '@shared/pantalla/desplazar';
import { UploadFileComponent } from '@shared/subidas/upload-file.component';

/** What is sent, in the words of its form. */
export interface Subida {
  url: string;
  mimeTypes: readonly string[];
  maxFileSize: number;
  textoSelecciona: string;
  /** Above and below the files. */
  titulo: string;
  subtitulo: string;
  /** Each field's name, and what is said while it is empty. */
  campos: Record<'titulo' | 'descripcion', { etiqueta: string; falta: string }>;
  /** Sentences for when it has arrived. */
  exito: readonly string[];
}

export interface DatosSubida {
  titulo: string;
  descripcion: string;
  correo: string;
}

/**
 * Files for the patient's doctor, with a title, a description and an address for the reply. What a form asks besides
 * stands in the element, with `[primero]` above the title; `intentado()` says that faults are to be shown.
 *
 *     <formulario-subida #formulario [subida]="subida" [completo]="!!tipo()" [datos]="datos" (enviado)="…">…</formulario-subida>
 *
 * Everything typed stays until it has arrived.
 */
@Component({
  selector: 'formulario-subida',
  templateUrl: './formulario-subida.component.html',
  imports: [CampoComponent, FormsModule, TranslateDirective, TranslatePipe, UploadFileComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormularioSubidaComponent {
  readonly subida = input.required<Subida>();
  /** Whether the fields of the element are filled in. */
  readonly completo = input.required<boolean>();
  /** The fields as they travel, in their order. */
  readonly datos = input.required<(comunes: DatosSubida) => object>();
  readonly enviado = output();
  readonly intentado = signal(false);

  private readonly i18nService = inject(I18nService);
  private readonly injector = inject(Injector);
  private readonly modalDialogService = inject(ModalDialogService);
  protected readonly dialogo = inject(ModalDialogComponent);
  private readonly adjuntos = viewChild.required(UploadFileComponent);
  private readonly formulario = viewChild.required<ElementRef<HTMLElement>>('formulario');

  protected readonly carMax = 500;
  protected readonly titulo = signal('');
  protected readonly descripcion = signal('');
  protected readonly correo = signal(inject(GlobalService).globalData().email ?? '');
  /** An address on record is changed with the patient's data, not here; one that is no address can only be put right. */
  protected readonly correoRegistrado = esCorreo(this.correo());

  private readonly faltas = computed(() => ({
    titulo: this.titulo() ? null : this.subida().campos.titulo.falta,
    descripcion: this.descripcion() ? null : this.subida().campos.descripcion.falta,
    correo: esCorreo(this.correo()) ? null : t('Debes indicar un correo electrónico válido'),
  }));
  protected readonly errores = computed((): Partial<ReturnType<typeof this.faltas>> => (this.intentado() ? this.faltas() : {}));

  protected async enviar(): Promise<void> {
    this.intentado.set(true);
    const hayFichero = this.adjuntos().comprobar();
    if (!hayFichero || !this.completo() || Object.values(this.faltas()).some(Boolean)) return this.mostrarFallo();
    const datos = this.datos()({ titulo: this.titulo(), descripcion: this.descripcion(), correo: this.correo() });
    if ((await this.adjuntos().subir(datos, t('Envío de solicitud'))) === null) return;
    this.enviado.emit();
    this.dialogo.end();
    const exito = this.subida().exito.map((frase) => `<p>${this.i18nService.instant(frase)}</p>`);
    this.modalDialogService.openDialog(exito.join(''), t('Confirmación'), 'info');
  }

  /** The form is longer than a screen: the first thing that is missing comes into view. */
  private mostrarFallo(): void {
    const mostrar = () => scrollToElement(this.formulario().nativeElement.querySelector('.no-file, .is-invalid')!);
    afterNextRender(mostrar, { injector: this.injector });
  }
}
