import { ChangeDetectionStrategy, Component, inject, input, viewChild } from '@angular/core';
import type { Observable } from 'rxjs';
import { Ventana } from '@core/dialogs/dialog.types';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { campo, exige } from '@shared/formularios/campo';
import { CampoComponent } from '@shared/formularios/campo.component';
import type { Formulario } from '@shared/formularios/formulario';
import { esCorreo } from '@shared/formularios/validadores';
import { envio } from '@shared/peticiones/envio';
import { UploadFileComponent } from '@shared/subidas/upload-file.component';

/** What a form sends, and the texts of that form. */
export interface Subida {
  url: string;
  mimeTypes: readonly string[];
  maxFileSize: number;
  textoSelecciona: string;
  /** The texts above and below the files. */
  titulo: string;
  subtitulo: string;
  /** The label of each field, and its error text while it is empty. */
  campos: Record<'titulo' | 'descripcion', { etiqueta: string; falta: string }>;
  /** The sentences that the patient reads once the files have arrived. */
  exito: readonly string[];
}

export interface DatosSubida {
  titulo: string;
  descripcion: string;
  correo: string;
}

/** The fields that every form of this kind has. */
export const camposSubida = ({ campos }: Subida) => ({
  titulo: campo('', exige(campos.titulo.falta)),
  descripcion: campo('', exige(campos.descripcion.falta)),
  correo: campo('', exige(t('Debes indicar un correo electrónico válido'), esCorreo)).fijar(inject(GlobalService).globalData().email ?? ''),
});

/**
 * Files for the patient's doctor, with a title, a description and an address for the reply. A form adds its own questions as
 * content of this element, with `[primero]` for those above the title.
 *
 *     form = formulario({ ...camposSubida(subida), tipo: campo(…) });
 *     <formulario-subida [subida]="subida" [form]="form" [datos]="datos">…</formulario-subida>
 *
 * Everything that the patient has typed stays until the server has it.
 */
@Component({
  selector: 'formulario-subida',
  templateUrl: './formulario-subida.component.html',
  imports: [CampoComponent, TranslateDirective, TranslatePipe, UploadFileComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormularioSubidaComponent {
  readonly subida = input.required<Subida>();
  readonly form = input.required<Formulario & ReturnType<typeof camposSubida>>();
  /** Makes the data to send from the fields, in the order in which it is sent. */
  readonly datos = input.required<(comunes: DatosSubida) => object>();

  /** Tells whether the service has received the send. */
  readonly consta = input.required<(datos: any) => Observable<boolean>>();

  private readonly envio = envio();
  protected readonly ventana = inject(Ventana);
  private readonly adjuntos = viewChild.required(UploadFileComponent);

  protected readonly carMax = 500;

  protected async enviar(): Promise<void> {
    const { comprobar, titulo, descripcion, correo } = this.form();
    if (!comprobar(this.adjuntos().comprobar())) return;
    const datos = this.datos()({ titulo: titulo.valor(), descripcion: descripcion.valor(), correo: correo.valor() });
    if ((await this.adjuntos().subir(datos, t('Envío de solicitud'), { consta: () => this.consta()(datos) })) === null) return;
    this.ventana.cerrar();
    void this.envio.avisar(this.subida().exito, { titulo: t('Confirmación'), tipo: 'info' });
  }
}
