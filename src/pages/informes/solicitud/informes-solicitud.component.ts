import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, Injector, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { timer } from 'rxjs';
import { FormService } from '@core/api/formularios/form.service';
import { GeneralService } from '@core/api/formularios/general.service';
import { MasterService, type OpcionCentro } from '@core/api/formularios/master.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { EnvioService } from '@shared/peticiones/envio.service';
import { CampoComponent } from '@shared/formularios/campo.component';
import { DatosContactoComponent } from '@shared/formularios/contacto/datos-contacto.component';
import { SugerenciasComponent, type Sugerencia } from '@shared/formularios/sugerencias.component';
import { scrollToElement } from '@shared/pantalla/desplazar';
import { AntesDeSolicitarComponent } from './antes-de-solicitar.component';
import { documentosSolicitables } from './documento-solicitado';
import { SolicitanteComponent } from './solicitante.component';
import { SolicitudEnviadaComponent } from './solicitud-enviada.component';

/** Main centres that ask for a second one, and the one that sends no copies. */
const [HOSPITAL, CENTROS_SALUD, OTROS] = ['01', '08', '06'];

const ENVIO = {
  titulo: t('Solicitud de copia de informe'),
  progreso: t('Enviando solicidud...'),
  fallo: t('No se pudo enviar la solicitud. Vuelve a intentarlo.'),
};

const ofrecidos = (centros: readonly OpcionCentro[]) =>
  centros.filter(({ active, value }) => active && value !== OTROS).sort((a, b) => a.order - b.order);

/** Asks a centre for copies of reports. */
@Component({
  selector: 'app-informes-solicitud',
  templateUrl: './informes-solicitud.component.html',
  imports: [CampoComponent, DatosContactoComponent, FormsModule, SolicitanteComponent, SugerenciasComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InformesSolicitudComponent {
  private readonly envioService = inject(EnvioService);
  private readonly formService = inject(FormService);
  private readonly generalService = inject(GeneralService);
  private readonly i18nService = inject(I18nService);
  private readonly masterService = inject(MasterService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);
  private readonly formulario = viewChild.required<ElementRef<HTMLElement>>('formulario');
  private readonly contacto = viewChild.required(DatosContactoComponent);

  protected readonly HOSPITAL = HOSPITAL;
  protected readonly CENTROS_SALUD = CENTROS_SALUD;
  protected readonly carMax = 500;
  protected readonly formatoFecha = 'Ej: dd/mm/aaaa o mm/aaaa';
  protected readonly centrosPrincipales = ofrecidos(this.masterService.getCentrosPrincipales());
  protected readonly centrosComplejoHospOrvania = ofrecidos(this.masterService.getCentrosComplejoHospOrvania());
  /** Without suggestions one can still type. */
  protected readonly centrosAPSugerencias = carga(() => this.generalService.getSugerenciasCentrosAP()).datos;

  protected readonly centroSelected = signal(this.centrosPrincipales[0]);
  protected readonly KHVSelected = signal(this.centrosComplejoHospOrvania[0]);
  protected readonly centroSecundario = signal<string | Sugerencia | null>(null);
  protected readonly documentos = documentosSolicitables();

  /** Shows what is wrong; before the first attempt nothing is. */
  protected readonly enviado = signal(false);
  private readonly faltas = computed(() => ({
    centroAP: this.centroSelected().value !== CENTROS_SALUD || this.centroSecundario() ? null : t('Debes introducir un centro de Atención primaria'),
  }));
  /** Choices that are still to be made. */
  private readonly sinElegir = computed(() => ({
    centro: this.centroSelected().value ? null : t('Debes seleccionar un centro'),
    centroKHV: this.centroSelected().value !== HOSPITAL || this.KHVSelected().value ? null : t('Debes seleccionar un centro'),
    documentos: this.documentos.some(({ marcado }) => marcado()) ? null : t('Debes seleccionar una opción'),
  }));
  protected readonly errores = computed((): Partial<Record<string, string | null>> =>
    this.enviado() ? { ...this.faltas(), ...this.sinElegir() } : {},
  );

  constructor() {
    timer(300)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.showModalInfo());
  }

  private showModalInfo(): void {
    this.modalDialogService.openWindow(AntesDeSolicitarComponent, {
      title: t('Atención'),
      dialogClass: 'dialogo--largo',
      actionButtons: [{ text: t('Cerrar'), buttonClass: 'btn btn-default' }],
      injector: this.injector,
    });
  }

  protected async submitForm(): Promise<void> {
    this.enviado.set(true);
    const incompleto = !this.contacto().completo() || this.documentos.some((documento) => documento.falta());
    if (incompleto || Object.values(this.faltas()).some(Boolean)) return scrollToElement(this.formulario().nativeElement);
    if (Object.values(this.sinElegir()).some(Boolean)) return;
    const solicitud = this.getFormData();
    if (!(await this.envioService.enviar(this.formService.save('enviarSolicitudInformeCentros', solicitud), ENVIO))) return;
    this.modalDialogService.openWindow(SolicitudEnviadaComponent, {
      title: t('Confirmación'),
      inputs: { correo: solicitud.correo },
      showCloseButton: false,
      actionButtons: [{ text: t('Aceptar'), buttonClass: 'btn btn-default', onAction: () => this.router.navigate(['/inicio']) }],
    });
  }

  private getFormData() {
    return {
      ...this.contacto().datos(),
      centro: this.centroSelected().value,
      centroSecundario: this.getCentroSecundario(),
      documentos: this.documentos.filter(({ marcado }) => marcado()).map((documento) => documento.datos()),
      idioma: this.i18nService.getCurrentLanguage(),
    };
  }

  private getCentroSecundario(): string {
    const centro = this.centroSecundario();
    if (this.centroSelected().value === HOSPITAL) return this.KHVSelected().value;
    return this.centroSelected().value === CENTROS_SALUD && centro && typeof centro !== 'string' ? centro.id : '';
  }
}
