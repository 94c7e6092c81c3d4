import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import type { Cita } from '@core/api/citas/cita';
import { CitasModelService } from '@core/models/citas-model.service';
import { ModalidadCita } from '@core/api/citas/citas.records';
import { TipoCita } from '@core/config/app-constants';
import { ventanas } from '@core/dialogs/ventanas';
import { PermisosService } from '@core/session/permisos.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { PdfDialogService } from '@shared/documentos/pdf-dialog.service';
import { envio } from '@shared/peticiones/envio';
import { AyudaEmergenteComponent } from '@shared/pantalla/ayuda-emergente.component';
import { rutaSala } from '@shared/videoconsulta/ruta-sala';
import { CitasState } from '../citas.state';
import { DatosCitaComponent } from '../datos-cita.component';
import { NoPresencialComponent } from '../informacion/no-presencial.component';
import { NoAnulableComponent } from './no-anulable.component';
import { SoporteComponent } from './soporte.component';

/** An upcoming appointment, with the actions that its kind of care, its modality and its state allow. */
@Component({
  selector: 'li[cita-proxima]',
  templateUrl: './cita-proxima.component.html',
  imports: [AyudaEmergenteComponent, DatosCitaComponent, NoAnulableComponent, NoPresencialComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'lista__fila', '[class.lista__fila--aparte]': '!cita().presencial' },
})
export class CitaProximaComponent {
  readonly cita = input.required<Cita>();

  private readonly citasModelService = inject(CitasModelService);
  private readonly envio = envio();
  private readonly i18nService = inject(I18nService);
  private readonly pdfDialogService = inject(PdfDialogService);
  private readonly router = inject(Router);
  protected readonly state = inject(CitasState);
  private readonly ventanas = ventanas();
  protected readonly tiene = inject(PermisosService).tiene;

  protected readonly esVantea = computed(() => this.cita().tipo === TipoCita.vantea);
  protected readonly esAnulable = computed(() => this.cita().cancelable && !!this.cita().idCita);
  protected readonly conVideo = computed(() => this.cita().modalidad === ModalidadCita.videoconsulta && this.tiene('videoconsultas_view'));
  protected readonly conSoporte = computed(
    () => this.conVideo() && this.cita().videollamadaActiva && !!this.state.infoSoporteCitacion()?.videoconsultas,
  );
  protected readonly puedeRepresentar = computed(
    () => this.tiene('videoconsultas_view') && this.cita().videollamadaRepresentanteActivo && this.cita().videollamadaRepresentacionAllowed,
  );

  protected conectarVideoConsulta = () => this.router.navigate(rutaSala(this.cita()));

  protected testVideoConsulta = () => this.router.navigate(['inicio'], { queryParams: { testVideoconsultaCitacion: true } });

  protected showModalSoporte = () =>
    this.ventanas.avisar(SoporteComponent, { title: t('Soporte videoconsultas'), boton: t('Cerrar'), showCloseButton: 'fixed' });

  protected descargarCartaCitacion(): void {
    this.pdfDialogService.openPdfDialog(
      this.citasModelService.getUrlCartaCitacion(this.cita().idCita, this.i18nService.getCurrentLanguage()),
      t('Carta citación'),
      t('Ha habido un problema al cargar la carta de citación. Inténtalo más tarde.'),
    );
  }

  /** The checkbox shows the state on the server, so it changes back unless the server accepts the change. */
  protected async setRepresentanteCitaVideoconsulta(casilla: HTMLInputElement): Promise<void> {
    const { idCitaVideollamada, tipo, fecha } = this.cita();
    const value = casilla.checked;
    const guardado = await this.envio.enviar(this.citasModelService.setRepresentanteCitaVideoconsulta(idCitaVideollamada, tipo, fecha, value), {
      titulo: t('Representación de videoconsulta'),
      progreso: t('Guardando...'),
      exito: t('Cambio registrado correctamente.'),
      fallo: t('No se pudo realizar la operación. Inténtalo más tarde.'),
    });
    if (!guardado) casilla.checked = !value;
  }
}
