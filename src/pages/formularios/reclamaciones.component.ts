import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { TipoPeticion, type PeticionReclamacion } from '@core/api/formularios/formularios.records';
import { GeneralService } from '@core/api/formularios/general.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { campo, exige } from '@shared/formularios/campo';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import { formulario } from '@shared/formularios/formulario';
import { carga } from '@shared/peticiones/carga';
import { InputCentroApComponent, centroSugerido } from '@shared/formularios/campo-sugerencias.component';
import { CampoDescripcionComponent } from '@shared/formularios/contacto/campo-descripcion.component';
import { camposContacto, DatosContactoComponent } from '@shared/formularios/contacto/datos-contacto.component';
import { camposCentro, datosCentro, EleccionCentroComponent } from '@shared/formularios/contacto/eleccion-centro.component';
import { documentos, MIB } from '@shared/subidas/limites';
import { UploadFileComponent } from '@shared/subidas/upload-file.component';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { ConfirmacionEnvio } from '@shared/formularios/contacto/confirmacion-envio';
import { tiposPeticion } from './tipos-peticion';

/** Writes to the health service about one of its centres: a request, thanks, a suggestion or a complaint. */
@Component({
  selector: 'app-reclamaciones',
  templateUrl: './reclamaciones.component.html',
  providers: [ConfirmacionEnvio],
  imports: [
    CampoComponent,
    CampoControlDirective,
    CampoDescripcionComponent,
    InputCentroApComponent,
    DatosContactoComponent,
    EleccionCentroComponent,
    FormsModule,
    RouterLink,
    TituloPaginaComponent,
    TranslateDirective,
    TranslatePipe,
    UploadFileComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReclamacionesComponent {
  private readonly generalService = inject(GeneralService);
  private readonly i18nService = inject(I18nService);
  private readonly confirmacion = inject(ConfirmacionEnvio);
  private readonly ruta = inject(ActivatedRoute).snapshot;
  private readonly contacto = viewChild.required(DatosContactoComponent);
  private readonly adjuntos = viewChild.required(UploadFileComponent);

  protected readonly tipoPeticion = tiposPeticion;
  protected readonly centrosAPSugerencias = carga(() => this.generalService.getSugerenciasCentrosAP());
  protected readonly mimeTypes = documentos;
  protected readonly maxFileSize = 16 * MIB;
  protected readonly textoSelecciona = t('Selecciona archivos');
  protected readonly tituloUpload = t('Archivos que deseas incluir:');
  protected readonly subtituloUpload = t('Formatos permitidos: doc(x), rtf, odt, pdf, jp(e)g, png, tif. Límite de tamaño: 16MB.');

  protected readonly peticionSelected = signal(tiposPeticion[0]);
  /** The kind of request: "1" for clinical documents, which have their own form, "2" for anything else. */
  protected readonly solicitud = signal<'1' | '2' | null>(null);

  protected readonly esSolicitud = computed(() => this.peticionSelected().value === TipoPeticion.SolicitudOtra);
  protected readonly conDatos = computed(() =>
    this.esSolicitud() ? this.solicitud() === '2' : this.peticionSelected().value !== TipoPeticion.SinSeleccionar,
  );

  protected readonly form = formulario({
    tipo: campo(
      this.peticionSelected,
      exige(t('Debes seleccionar una opción'), ({ value }) => value !== TipoPeticion.SinSeleccionar),
    ),
    solicitud: campo(
      this.solicitud,
      exige(t('Debes seleccionar una opción'), (solicitud) => solicitud || !this.esSolicitud()),
    ),
    ...camposContacto(),
    ...camposCentro(centroSugerido),
    descripcion: campo('', exige(t('Debes introducir una descripción'))),
  });

  protected async enviar(): Promise<void> {
    if (!this.form.comprobar()) return;

    const { nombre, apellido1, apellido2, ...contacto } = this.contacto().datos();
    const peticion: PeticionReclamacion = {
      nombre,
      apellido1,
      apellido2,
      tipo: this.peticionSelected().value,
      ...contacto,
      descripcion: this.form.descripcion.valor(),
      ...datosCentro(this.form),
      idioma: this.i18nService.getCurrentLanguage(),
    };
    if ((await this.adjuntos().subir(peticion, this.peticionSelected().envio)) === null) return;
    await this.confirmacion.mostrar(peticion.correo, this.ruta.params['routeVolver'] === 'listas-espera' ? '/listas-espera' : undefined);
  }
}
