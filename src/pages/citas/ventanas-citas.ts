import { inject, Injectable, Injector, type Type } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import type { AnulacionCita } from '@core/api/citas/citas.records';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CitasState } from './citas.state';
import { AceptacionRechazoComponent } from './confirmar/aceptacion-rechazo.component';
import { ConfirmacionCitaComponent } from './confirmar/confirmacion-cita.component';
import { AnularCitaComponent } from './informacion/anular-cita.component';
import { InfoCitaComponent } from './informacion/info-cita.component';
import { citasQueSeAnulan } from './informacion/pareja-vacuna';
import { ModalNoAcudioComponent } from './justificacion/modal-no-acudio.component';
import { JustificanteCitaComponent } from './justificante/justificante-cita.component';
import { SoporteComponent } from './proximas/soporte.component';

/** What the buttons of an appointment open. Every window finds the page's `CitasState`, and goes with the page. */
@Injectable()
export class VentanasCitas {
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly injector = inject(Injector);
  private readonly state = inject(CitasState);

  showInfoCita = (cita: Cita) =>
    this.abrir(InfoCitaComponent, t('Información de tu cita'), { cita, anterior: this.state.pestana() === 'anteriores' });

  confirmaAnularCita(cita: Cita): void {
    const citas = citasQueSeAnulan(cita, this.state.citas());
    this.abrir(AnularCitaComponent, citas.length > 1 ? t('Anular citas') : t('Anular cita'), { citas });
  }

  /** The answer, and then the question whether it is meant so. */
  aceptarRechazarCita(cita: Cita): void {
    const confirmar = (respuesta: AnulacionCita) => this.abrir(ConfirmacionCitaComponent, t('Confirmación de cita'), { cita, respuesta });
    this.abrir(AceptacionRechazoComponent, t('Confirmar cita'), { cita, confirmar });
  }

  showModalJustificanteCita = (cita: Cita) => this.abrir(JustificanteCitaComponent, t('Justificante cita'), { cita }, 'fixed');
  openModalNoAcudio = (citaNoAcudio: Cita, solicitarNueva: boolean) =>
    this.abrir(ModalNoAcudioComponent, t('Comunicación de ausencia a cita'), { citaNoAcudio, solicitarNueva }, 'fixed');
  showModalSoporte = () => this.abrir(SoporteComponent, t('Soporte videoconsultas'), {});

  /** @param showCloseButton "fixed" where something is typed: a click beside the window loses nothing */
  private abrir(componente: Type<unknown>, title: string, inputs: Record<string, unknown>, showCloseButton: true | 'fixed' = true): void {
    this.modalDialogService.openWindow(componente, { title, inputs, showCloseButton, injector: this.injector });
  }
}
