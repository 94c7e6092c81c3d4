import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import { CitasModelService } from '@core/models/citas-model.service';
import type { AnulacionCita } from '@core/api/citas/citas.records';
import { ModalDialogComponent } from '@core/dialogs/modal-dialog.component';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { EnvioService } from '@shared/peticiones/envio.service';
import { CitasState } from '../citas.state';
import { DatosCitaComponent } from '../datos-cita.component';
import { NoPresencialComponent } from '../informacion/no-presencial.component';

const CONFIRMACION = {
  titulo: t('Confirmar Cita'),
  progreso: t('Enviando confirmación...'),
  fallo: t('No se pudo enviar la confirmación de la cita. Inténtalo más tarde.'),
};

/** The patient's answer in full, once more before it is sent: it cannot be taken back. */
@Component({
  selector: 'confirmacion-cita',
  templateUrl: './confirmacion-cita.component.html',
  imports: [DatosCitaComponent, NoPresencialComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConfirmacionCitaComponent {
  readonly cita = input.required<Cita>();
  readonly respuesta = input.required<AnulacionCita>();

  protected readonly boton = computed(() => (this.respuesta().aceptar ? t('Aceptar cita') : t('Rechazar cita')));

  private readonly state = inject(CitasState);
  private readonly citasModelService = inject(CitasModelService);
  private readonly envioService = inject(EnvioService);
  protected readonly i18nService = inject(I18nService);
  protected readonly dialogo = inject(ModalDialogComponent);

  protected async enviarConfirmarRechazarCita(): Promise<void> {
    const cita = this.cita();
    const { aceptar, solicitarNueva, observaciones } = this.respuesta();
    this.dialogo.end();
    const peticion = this.citasModelService.aceptarRechazarCitaPteConfirmar(
      cita.idCita,
      this.datosCorreo(cita),
      aceptar,
      solicitarNueva,
      observaciones,
    );
    if (!(await this.envioService.enviar(peticion, CONFIRMACION))) return;
    if (aceptar) this.state.getCitasPaciente();
    else this.state.quitar(cita);
  }

  /** What the server writes to the patient. */
  private datosCorreo({ fecha, medPres, categoria, modalidad, descEsp, centro }: Cita) {
    return {
      fecha,
      prestacion: medPres,
      prestacionEU: this.i18nService.traducir(medPres),
      categoria,
      categoriaEU: this.i18nService.traducir(categoria),
      modalidad,
      modalidadEU: this.i18nService.traducir(modalidad),
      especialidad: descEsp,
      centro,
      idioma: this.i18nService.getCurrentLanguage(),
    };
  }
}
