/*
 * Sets up the upload of photographs: it gives the shared upload form its settings, its fields and
 * two functions, and adds a selector for the kind of image. The kinds are loaded from the service
 * and fill the selector, whose choice goes into the form. When datos builds the request it stamps
 * it with the current time, and consta later looks for that same stamp among the patient's images.
 * The two functions therefore depend on each other through fechaImagen.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { map } from 'rxjs';
import { FormsModule } from '@angular/forms';
import type { TipoImagen } from '@core/api/documentos/propuestas-imagen.records';
import { PropuestasImagenService } from '@core/api/documentos/propuestas-imagen.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { campo, exige } from '@shared/formularios/campo';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import { formulario } from '@shared/formularios/formulario';
import { imagenes, MIB } from '@shared/subidas/limites';
import { carga } from '@shared/peticiones/carga';
import { SOLICITUD_ENVIADA } from '@shared/peticiones/solicitud-enviada';
import { camposSubida, FormularioSubidaComponent, type DatosSubida, type Subida } from './formulario-subida.component';

/**
 * The 30MB and the formats in subtitulo are plain text, so they must be changed by hand together
 * with maxFileSize and mimeTypes. The text speaks of a total size, not of a limit for each
 * photograph.
 */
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
  exito: SOLICITUD_ENVIADA,
};

/** Photographs of a health problem, for the patient's doctor of primary care. */
@Component({
  selector: 'modal-subida-imagen',
  template: `
    <formulario-subida [subida]="subida" [form]="form" [datos]="datos" [consta]="consta">
      <app-campo
        primero
        nombre="tipoImagen"
        obligatorio
        [etiqueta]="'Selecciona el tipo de imagen' | translate"
        [campo]="form.tipoImagen"
        [lista]="tiposImagen"
      >
        <select campoControl name="tipoImagen" [(ngModel)]="form.tipoImagen.valor">
          <option disabled [ngValue]="null" translate>Selecciona el tipo de imagen</option>
          @for (tipo of tiposImagen.datos(); track tipo) {
            <option [ngValue]="tipo">{{ tipo.descripcion | translate }}</option>
          }
        </select>
      </app-campo>
    </formulario-subida>
  `,
  imports: [CampoComponent, CampoControlDirective, FormsModule, FormularioSubidaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalSubidaImagenComponent {
  private readonly propuestasImagenService = inject(PropuestasImagenService);
  /**
   * Shared by the options of the selector and by the field around it, which receives the whole
   * load and not just its data.
   */
  protected readonly tiposImagen = carga(() => this.propuestasImagenService.getTiposImagenes());
  private readonly i18nService = inject(I18nService);
  protected readonly subida = IMAGEN;
  /**
   * The field starts as null, which matches the disabled first option. The selector stores the
   * whole TipoImagen object, not its code.
   */
  protected readonly form = formulario({
    ...camposSubida(IMAGEN),
    tipoImagen: campo<TipoImagen | null>(null, exige(t('Debes seleccionar un tipo de imagen'))),
  });

  /**
   * Must receive the very object that datos returned for the upload, because a second call to
   * datos would carry another time. If 1700000000000 was sent, only an image with exactly that
   * fechaImagen counts. Inside the callbacks, imagenes is the list from the server and hides the
   * imported constant with the same name.
   */
  protected consta = ({ fechaImagen }: { fechaImagen: number }) =>
    this.propuestasImagenService.getTodasMisImagenes().pipe(map((imagenes) => imagenes.some((imagen) => imagen.fechaImagen === fechaImagen)));

  /**
   * Call it only once the form has passed its checks: tipoImagen is read with a non-null
   * assertion, so a null choice would throw here. Only the code of the chosen kind is sent, and
   * correo travels under the name email.
   */
  protected datos = ({ titulo, descripcion, correo }: DatosSubida) => ({
    titulo,
    descripcion,
    fechaImagen: Date.now(),
    tipoImagen: this.form.tipoImagen.valor()!.codigo,
    email: correo,
    idioma: this.i18nService.getCurrentLanguage(),
  });
}
