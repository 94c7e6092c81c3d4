import { inject, Injectable, Injector, type Type } from '@angular/core';
import type { Cita } from '../../core/api/citas/cita';
import { ModalDialogService } from '../../core/dialogs/modal-dialog.service';
import { translationMarker as t } from '../../core/texts/translation-marker';
import { AceptacionRechazoComponent } from './confirmar/aceptacion-rechazo.component';
import { AnularCitaComponent } from './informacion/anular-cita.component';
import { InfoCitaComponent } from './informacion/info-cita.component';
import { ModalNoAcudioComponent } from './justificacion/modal-no-acudio.component';
import { JustificanteCitaComponent } from './justificante/justificante-cita.component';

/** What the buttons of an appointment open. Every window finds the page's `CitasState`, and goes with the page. */
@Injectable()
export class VentanasCitas {
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly injector = inject(Injector);

  showInfoCita = (cita: Cita) => this.abrir(InfoCitaComponent, t('Información de tu cita'), { cita });
  confirmaAnularCita = (cita: Cita) => this.abrir(AnularCitaComponent, t('Anular cita'), { cita });
  aceptarRechazarCita = (cita: Cita) => this.abrir(AceptacionRechazoComponent, t('Confirmar cita'), { cita });
  showModalJustificanteCita = (cita: Cita) => this.abrir(JustificanteCitaComponent, t('Justificante cita'), { cita });
  openModalNoAcudio = (citaNoAcudio: Cita, solicitarNueva: boolean) =>
    this.abrir(ModalNoAcudioComponent, t('Comunicación de ausencia a cita'), { citaNoAcudio, solicitarNueva });

  private abrir(componente: Type<unknown>, title: string, inputs: Record<string, unknown>): void {
    this.modalDialogService.openWindow(componente, { title, inputs, injector: this.injector });
  }
}
