import { ChangeDetectionStrategy, Component, inject, input, signal, type Signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { TipoImagen } from '@core/api/documentos/propuestas-imagen.records';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { imagenes, MIB } from '@shared/subidas/limites';
import { FormularioSubidaComponent, type DatosSubida, type Subida } from './formulario-subida.component';

const IMAGEN: Subida = {
  url: 'PropuestaImagenesService.svc/enviarPropuestaImagenes',
  mimeTypes: imagenes,
  maxFileSize: 30 * MIB,
  textoSelecciona: t('Selecciona imágenes'),
  titulo: t('Selecciona las fotografías que deseas subir para que tu médico/a de Atención Primaria pueda verlas'),
  subtitulo: t('Formatos permitidos: jp(e)g y png. Límite de tamaño total: 30MB.'),
  campos: {
    titulo: { etiqueta: t('Título de la imagen'), falta: t('Debes indicar un título para la imagen') },
    descripcion: { etiqueta: t('Descripción de la imagen'), falta: t('Debes introducir una descripción de la imagen que vas a subir') },
  },
  exito: [t('Envío realizado con éxito.'), t('Recibirás una copia de la solicitud en tu correo electrónico.')],
};

/** Photographs of a health problem, for the doctor of primary care. */
@Component({
  selector: 'modal-subida-imagen',
  template: `
    <formulario-subida #formulario [subida]="subida" [completo]="!!tipoImagen()" [datos]="datos" (enviado)="alEnviar()()">
      @let falta = formulario.intentado() && !tipoImagen();
      <div primero class="campo">
        <label class="form-label obligatorio" for="tipoImagen" translate>Selecciona el tipo de imagen</label>
        <select
          id="tipoImagen"
          name="tipoImagen"
          class="form-select"
          aria-describedby="tipoImagen-error"
          [class.is-invalid]="falta"
          [(ngModel)]="tipoImagen"
        >
          <option disabled [ngValue]="null" translate>Selecciona el tipo de imagen</option>
          @for (tipo of tiposImagen()(); track tipo) {
            <option [ngValue]="tipo">{{ tipo.descripcion | translate }}</option>
          }
        </select>
        <p class="campo__error" id="tipoImagen-error" role="alert">{{ (falta ? 'Debes seleccionar un tipo de imagen' : '') | translate }}</p>
      </div>
    </formulario-subida>
  `,
  imports: [FormsModule, FormularioSubidaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalSubidaImagenComponent {
  /** They may arrive while the form is open. */
  readonly tiposImagen = input.required<Signal<readonly TipoImagen[]>>();
  readonly alEnviar = input.required<() => void>();

  private readonly i18nService = inject(I18nService);
  protected readonly subida = IMAGEN;
  protected readonly tipoImagen = signal<TipoImagen | null>(null);

  protected datos = ({ titulo, descripcion, correo }: DatosSubida) => ({
    titulo,
    descripcion,
    fechaImagen: Date.now(),
    tipoImagen: this.tipoImagen()!.codigo,
    email: correo,
    idioma: this.i18nService.getCurrentLanguage(),
  });
}
