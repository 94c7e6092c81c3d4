import { ChangeDetectionStrategy, Component, inject, Injector, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { timer } from 'rxjs';
import { FormService } from '@core/api/formularios/form.service';
import { GeneralService } from '@core/api/formularios/general.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { campo, exige } from '@shared/formularios/campo';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { formulario } from '@shared/formularios/formulario';
import { carga } from '@shared/peticiones/carga';
import { EnvioService } from '@shared/peticiones/envio.service';
import { CampoComponent } from '@shared/formularios/campo.component';
import { camposContacto, DatosContactoComponent } from '@shared/formularios/contacto/datos-contacto.component';
import { camposCentro, datosCentro, EleccionCentroComponent } from '@shared/formularios/contacto/eleccion-centro.component';
import { SugerenciasComponent } from '@shared/formularios/sugerencias.component';
import { AntesDeSolicitarComponent } from './antes-de-solicitar.component';
import { documentosSolicitables } from './documento-solicitado';
import { SolicitanteComponent } from './solicitante.component';
import { SolicitudEnviadaComponent } from './solicitud-enviada.component';

const ENVIO = {
  titulo: t('Solicitud de copia de informe'),
  progreso: t('Enviando solicidud...'),
  fallo: t('No se pudo enviar la solicitud. Vuelve a intentarlo.'),
};

/** Asks a centre for copies of reports. */
@Component({
  selector: 'app-informes-solicitud',
  templateUrl: './informes-solicitud.component.html',
  imports: [
    CampoComponent,
    CampoControlDirective,
    DatosContactoComponent,
    EleccionCentroComponent,
    FormsModule,
    SolicitanteComponent,
    SugerenciasComponent,
    TranslateDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InformesSolicitudComponent {
  private readonly envioService = inject(EnvioService);
  private readonly formService = inject(FormService);
  private readonly generalService = inject(GeneralService);
  private readonly i18nService = inject(I18nService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);
  private readonly contacto = viewChild.required(DatosContactoComponent);

  /** The main centre that sends no copies. */
  protected readonly OTROS = '06';
  protected readonly carMax = 500;
  protected readonly formatoFecha = 'Ej: dd/mm/aaaa o mm/aaaa';
  /** Without suggestions one can still type. */
  protected readonly centrosAPSugerencias = carga(() => this.generalService.getSugerenciasCentrosAP()).datos;

  protected readonly documentos = documentosSolicitables();
  protected readonly form = formulario(
    {
      ...camposContacto(),
      ...camposCentro(exige(t('Debes introducir un centro de Atención primaria'))),
      documentos: campo<null>(
        null,
        exige(t('Debes seleccionar una opción'), () => this.documentos.some(({ marcado }) => marcado())),
      ),
    },
    ...this.documentos.flatMap(({ servicio, fecha }) => [servicio, fecha]),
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
    if (!this.form.comprobar()) return;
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
      ...datosCentro(this.form),
      documentos: this.documentos.filter(({ marcado }) => marcado()).map((documento) => documento.datos()),
      idioma: this.i18nService.getCurrentLanguage(),
    };
  }
}
