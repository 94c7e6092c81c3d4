import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { documentos, MIB } from '@shared/subidas/limites';
import { UploadFileComponent } from '@shared/subidas/upload-file.component';

@Component({
  template: `
    <form class="tarjeta" (submit)="$event.preventDefault(); enviar(adjuntos, parentesco.value)">
      <h1 class="tarjeta__titulo">Subidas</h1>
      <div class="campo">
        <label class="form-label" for="parentesco">Parentesco</label>
        <input #parentesco id="parentesco" class="form-control" />
      </div>
      <upload-file
        #adjuntos
        url="RepresentacionService.svc/subirSolicitudRepresentacion"
        [maxFileSize]="limite"
        [mimeTypes]="documentos"
        titulo="Documentos que lo acreditan"
        subtitulo="Formatos permitidos: doc(x), odt, pdf, jp(e)g, png y tif. Límite de tamaño: 16MB."
      />
      <p role="status">{{ resultado() }}</p>
      <div class="acciones"><button class="btn btn-default">Enviar</button></div>
    </form>
  `,
  imports: [UploadFileComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SubidasMuestra {
  protected readonly documentos = documentos;
  protected readonly limite = 16 * MIB;
  protected readonly resultado = signal('');

  protected async enviar(adjuntos: UploadFileComponent, tipoRepresentacion: string): Promise<void> {
    this.resultado.set('');
    if (!adjuntos.comprobar()) return;
    const datos = { kelnuRepresentado: '01000007', tipoRepresentacion, idioma: 'es' };
    const respuesta = await adjuntos.subir(datos, 'Envío de solicitud');
    this.resultado.set(respuesta === null ? 'No enviado' : 'Envío realizado con éxito.');
  }
}
