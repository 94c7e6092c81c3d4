import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import type { AnulacionCita } from '@core/api/citas/citas.records';
import { ventanas } from '@core/dialogs/ventanas';
import { CitasModelService } from '@core/models/citas-model.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { envio } from '@shared/peticiones/envio';
import { CitasState } from './citas.state';
import { AceptacionRechazoComponent } from './confirmar/aceptacion-rechazo.component';
import { ConfirmacionCitaComponent } from './confirmar/confirmacion-cita.component';
import { DatosCitaComponent } from './datos-cita.component';

const CONFIRMACION = {
  titulo: t('Confirmar Cita'),
  progreso: t('Enviando confirmación...'),
  fallo: t('No se pudo enviar la confirmación de la cita. Inténtalo más tarde.'),
};

/** Appointments that the health service proposes, and that the patient has not answered yet. */
@Component({
  selector: 'citas-pendientes',
  template: `
    @if (state.cargando()) {
      <app-cargando />
    } @else if (state.citasPendientes().length) {
      <div class="tarjeta">
        <ul class="lista">
          @for (cita of state.citasPendientes(); track $index) {
            <li class="lista__fila">
              <datos-cita #cual class="lista__datos" [cita]="cita" pulsable (pulsada)="state.showInfoCita(cita)" />
              @if (cita.idCita) {
                <div class="lista__acciones">
                  <button type="button" class="btn btn-default" [attr.aria-describedby]="cual.idFecha" (click)="aceptarRechazarCita(cita)">
                    {{ 'Aceptar' | translate }} / {{ 'Rechazar' | translate }}
                  </button>
                </div>
              }
            </li>
          }
        </ul>
      </div>
    } @else if (!state.fallos().length) {
      <p class="vacio icon-calendar" translate>No tienes citas pendientes de confirmar</p>
    }
  `,
  imports: [CargandoComponent, DatosCitaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PendientesComponent {
  protected readonly state = inject(CitasState);
  private readonly citasModelService = inject(CitasModelService);
  private readonly i18nService = inject(I18nService);
  private readonly ventanas = ventanas();
  private readonly envio = envio();

  /** Asks for the answer, and then for a confirmation of it. */
  protected async aceptarRechazarCita(cita: Cita): Promise<void> {
    this.state.hecho.set('');
    const respuesta = await this.ventanas.abrir(AceptacionRechazoComponent, { title: t('Confirmar cita'), inputs: { cita } });
    if (!respuesta) return;
    const confirmada = await this.ventanas.abrir(ConfirmacionCitaComponent, { title: t('Confirmación de cita'), inputs: { cita, respuesta } });
    if (confirmada) await this.enviarConfirmarRechazarCita(cita, respuesta);
  }

  private async enviarConfirmarRechazarCita(cita: Cita, { aceptar, solicitarNueva, observaciones }: AnulacionCita): Promise<void> {
    const hecho = await this.envio.enviar(
      this.citasModelService.aceptarRechazarCitaPteConfirmar(cita.idCita, this.datosCorreo(cita), aceptar, solicitarNueva, observaciones),
      CONFIRMACION,
    );
    if (!hecho) return;
    this.state.contar(aceptar ? t('Cita aceptada correctamente.') : t('Cita rechazada correctamente.'), hecho.enPantalla);
    if (aceptar) this.state.contestar(cita);
    else this.state.quitar(cita);
  }

  /** The data for the e-mail that the server sends to the patient. */
  private datosCorreo({ fecha, medPres, categoria, modalidad, descEsp, centro }: Cita) {
    return {
      fecha,
      prestacion: medPres,
      prestacionEU: this.i18nService.translate(medPres),
      categoria,
      categoriaEU: this.i18nService.translate(categoria),
      modalidad,
      modalidadEU: this.i18nService.translate(modalidad),
      especialidad: descEsp,
      centro,
      idioma: this.i18nService.getCurrentLanguage(),
    };
  }
}
