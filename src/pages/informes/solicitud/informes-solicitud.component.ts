/*
 * Collects and sends a request for copies of reports. The form joins the contact fields, the
 * centre and the documents, while the contact data are read from the child component when the
 * request is built. Submitting runs in a fixed order: check the fields, build the request, send
 * it, and confirm only if it was sent. A notice opens shortly after the page does, to spare
 * needless requests.
 */
import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { timer } from 'rxjs';
import { FormService } from '@core/api/formularios/form.service';
import { GeneralService } from '@core/api/formularios/general.service';
import { ventanas } from '@core/dialogs/ventanas';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { campo, exige } from '@shared/formularios/campo';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { formulario } from '@shared/formularios/formulario';
import { carga } from '@shared/peticiones/carga';
import { envio } from '@shared/peticiones/envio';
import { CampoComponent } from '@shared/formularios/campo.component';
import { camposContacto, DatosContactoComponent } from '@shared/formularios/contacto/datos-contacto.component';
import { camposCentro, datosCentro, EleccionCentroComponent } from '@shared/formularios/contacto/eleccion-centro.component';
import { SugerenciasComponent } from '@shared/formularios/sugerencias.component';
import { ConfirmacionEnvio } from '@shared/formularios/contacto/confirmacion-envio';
import { AntesDeSolicitarComponent } from './antes-de-solicitar.component';
import { documentosSolicitables } from './documento-solicitado';
import { SolicitanteComponent } from './solicitante.component';

const ENVIO = {
  titulo: t('Solicitud de copia de informe'),
  progreso: t('Enviando solicidud...'),
  fallo: t('No se pudo enviar la solicitud. Vuelve a intentarlo.'),
};

/** Asks a centre for copies of reports. */
@Component({
  selector: 'app-informes-solicitud',
  templateUrl: './informes-solicitud.component.html',
  providers: [ConfirmacionEnvio],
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
  private readonly envio = envio();
  private readonly formService = inject(FormService);
  private readonly generalService = inject(GeneralService);
  private readonly i18nService = inject(I18nService);
  private readonly ventanas = ventanas();
  private readonly confirmacion = inject(ConfirmacionEnvio);
  /**
   * A required query throws when it is read before the view exists, so it is read on submitting
   * and not in the constructor.
   */
  private readonly contacto = viewChild.required(DatosContactoComponent);

  /** The main centre that sends no copies. */
  protected readonly OTROS = '06';
  protected readonly carMax = 500;
  protected readonly formatoFecha = 'Ej: dd/mm/aaaa o mm/aaaa';
  /** The patient can still type when the suggestions are missing. */
  protected readonly centrosAPSugerencias = carga(() => this.generalService.getSugerenciasCentrosAP());

  /**
   * Has to stand above the form, which reads this list while it is being built. The call makes new
   * objects, so ticks and texts do not survive from one visit to the next.
   */
  protected readonly documentos = documentosSolicitables();
  /**
   * The documents field holds no value of its own: it carries the error for the whole group when
   * no box is ticked. The service and date of each document follow as extra fields, and their own
   * rules let them stay empty while their box is not ticked.
   */
  protected readonly form = formulario(
    {
      ...camposContacto(),
      ...camposCentro((centro) => {
        // An empty centre fails first, whatever the state of the suggestions.
        if (!centro) return t('Debes introducir un centro de Atención primaria');
        // The typed text may be one of the list, but the list may still be loading.
        const espera = typeof centro === 'string' && this.centrosAPSugerencias.estado() === 'cargando';
        // Typed text has to wait only while the list is loading. Once loading has ended, even in
        // failure, the text passes; a centre that is not a string passes at once.
        return espera ? t('Se está cargando la lista de centros. Vuelve a intentarlo en un momento.') : null;
      }),
      documentos: campo<null>(
        null,
        exige(t('Debes seleccionar una opción'), () => this.documentos.some(({ marcado }) => marcado())),
      ),
    },
    ...this.documentos.flatMap(({ servicio, fecha }) => [servicio, fecha]),
  );

  constructor() {
    // Leaving the page within these 300 ms cancels the notice. Without an argument,
    // takeUntilDestroyed works only in an injection context, such as this constructor.
    timer(300)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.showModalInfo());
  }

  private showModalInfo(): void {
    void this.ventanas.avisar(AntesDeSolicitarComponent, { title: t('Atención'), long: true, boton: t('Cerrar'), showCloseButton: true });
  }

  protected async submitForm(): Promise<void> {
    if (!this.form.comprobar()) return;
    // Built once, before the wait, so the confirmation names the address that was sent even if the
    // field changes meanwhile.
    const solicitud = this.getFormData();
    if (!(await this.envio.enviar(this.formService.save('enviarSolicitudInformeCentros', solicitud), ENVIO))) return;
    await this.confirmacion.mostrar(solicitud.correo, '/inicio');
  }

  /** In this request, the telephone comes before the e-mail address. */
  private getFormData() {
    // Taking the telephone out of the rest lets it be placed before the remaining contact data,
    // since an object keeps the order in which its keys are added.
    const { nombre, apellido1, apellido2, telefono, ...contacto } = this.contacto().datos();
    return {
      nombre,
      apellido1,
      apellido2,
      telefono,
      ...contacto,
      ...datosCentro(this.form),
      documentos: this.documentos.filter(({ marcado }) => marcado()).map((documento) => documento.datos()),
      idioma: this.i18nService.getCurrentLanguage(),
    };
  }
}
