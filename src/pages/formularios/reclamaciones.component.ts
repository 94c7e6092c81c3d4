import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, Injector, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { TipoPeticion, type PeticionReclamacion } from '@core/api/formularios/formularios.records';
import { GeneralService } from '@core/api/formularios/general.service';
import { MasterService, type OpcionCentro } from '@core/api/formularios/master.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { CampoSugerenciasComponent } from '@shared/formularios/campo-sugerencias.component';
import { CampoDescripcionComponent } from '@shared/formularios/contacto/campo-descripcion.component';
import { DatosContactoComponent } from '@shared/formularios/contacto/datos-contacto.component';
import type { Sugerencia } from '@shared/formularios/sugerencias.component';
import { mostrarFallo } from '@shared/pantalla/desplazar';
import { documentos, MIB } from '@shared/subidas/limites';
import { UploadFileComponent } from '@shared/subidas/upload-file.component';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { ConfirmacionEnvio } from './confirmacion-envio';
import { tiposPeticion } from './tipos-peticion';

/** Main centres that ask for a second one. */
const [HOSPITAL, CENTROS_SALUD] = ['01', '08'];

const ofrecidos = (centros: readonly OpcionCentro[]) => centros.filter(({ active }) => active).sort((a, b) => a.order - b.order);

/** Writes to the health service about one of its centres: a request, thanks, a suggestion or a complaint. */
@Component({
  selector: 'app-reclamaciones',
  templateUrl: './reclamaciones.component.html',
  providers: [ConfirmacionEnvio],
  imports: [
    CampoDescripcionComponent,
    CampoSugerenciasComponent,
    DatosContactoComponent,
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
  private readonly masterService = inject(MasterService);
  private readonly confirmacion = inject(ConfirmacionEnvio);
  private readonly injector = inject(Injector);
  private readonly ruta = inject(ActivatedRoute).snapshot;
  private readonly formulario = viewChild.required<ElementRef<HTMLElement>>('formulario');
  private readonly contacto = viewChild.required(DatosContactoComponent);
  private readonly adjuntos = viewChild.required(UploadFileComponent);

  protected readonly HOSPITAL = HOSPITAL;
  protected readonly CENTROS_SALUD = CENTROS_SALUD;
  protected readonly tipoPeticion = tiposPeticion;
  protected readonly centrosPrincipales = ofrecidos(this.masterService.getCentrosPrincipales());
  protected readonly centrosComplejoHospOrvania = ofrecidos(this.masterService.getCentrosComplejoHospOrvania());
  protected readonly centrosAPSugerencias = carga(() => this.generalService.getSugerenciasCentrosAP()).datos;
  protected readonly mimeTypes = documentos;
  protected readonly maxFileSize = 16 * MIB;
  protected readonly textoSelecciona = t('Selecciona archivos');
  protected readonly tituloUpload = t('Archivos que deseas incluir:');
  protected readonly subtituloUpload = t('Formatos permitidos: doc(x), rtf, odt, pdf, jp(e)g, png, tif. Límite de tamaño: 16MB.');

  protected readonly peticionSelected = signal(tiposPeticion[0]);
  /** Of a request: "1" for clinical documents, which have a form of their own, "2" for anything else. */
  protected readonly solicitud = signal<'1' | '2' | null>(null);
  protected readonly centroSelected = signal(this.centrosPrincipales[0]);
  protected readonly KHVSelected = signal(this.centrosComplejoHospOrvania[0]);
  protected readonly centroSecundario = signal<string | Sugerencia | null>(null);
  protected readonly descripcion = signal('');

  protected readonly esSolicitud = computed(() => this.peticionSelected().value === TipoPeticion.SolicitudOtra);
  protected readonly conDatos = computed(() =>
    this.esSolicitud() ? this.solicitud() === '2' : this.peticionSelected().value !== TipoPeticion.SinSeleccionar,
  );

  /** Shows what is wrong; before the first attempt nothing is. */
  protected readonly enviado = signal(false);
  private readonly faltas = computed(() => ({
    tipo: this.peticionSelected().value === TipoPeticion.SinSeleccionar ? t('Debes seleccionar una opción') : null,
    solicitud: this.esSolicitud() && !this.solicitud() ? t('Debes seleccionar una opción') : null,
    centro: this.centroSelected().value ? null : t('Debes seleccionar un centro'),
    centroKHV: this.centroSelected().value === HOSPITAL && !this.KHVSelected().value ? t('Debes seleccionar un centro') : null,
    descripcion: this.descripcion() ? null : t('Debes introducir una descripción'),
  }));
  protected readonly errores = computed((): Partial<Record<string, string | null>> => (this.enviado() ? this.faltas() : {}));

  protected async enviar(): Promise<void> {
    this.enviado.set(true);
    const centroSecundario = this.getCentroSecundario();
    const completo = this.contacto().completo() && centroSecundario !== null && !Object.values(this.faltas()).some(Boolean);
    if (!completo) return mostrarFallo(this.formulario().nativeElement, this.injector);

    const { nombre, apellido1, apellido2, ...contacto } = this.contacto().datos();
    const peticion: PeticionReclamacion = {
      nombre,
      apellido1,
      apellido2,
      tipo: this.peticionSelected().value,
      ...contacto,
      descripcion: this.descripcion(),
      centro: this.centroSelected().value,
      centroSecundario,
      idioma: this.i18nService.getCurrentLanguage(),
    };
    if ((await this.adjuntos().subir(peticion, this.peticionSelected().envio)) === null) return;
    this.confirmacion.mostrar(peticion.correo, this.ruta.params['routeVolver'] === 'listas-espera' ? '/listas-espera' : undefined);
  }

  /** Null while it is still to be chosen, and empty where the main centre has none. */
  private getCentroSecundario(): string | null {
    const centro = this.centroSecundario();
    if (this.centroSelected().value === HOSPITAL) return this.KHVSelected().value || null;
    if (this.centroSelected().value !== CENTROS_SALUD) return '';
    return centro && typeof centro !== 'string' ? centro.id : null;
  }
}
