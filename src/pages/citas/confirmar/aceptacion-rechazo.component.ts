import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import { AnulacionCita } from '@core/api/citas/citas.records';
import { Ventana } from '@core/dialogs/dialog.types';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { CampoComponent } from '@shared/formularios/campo.component';

/** The patient accepts or rejects an appointment. If they reject it, they say whether they want another one, and why. */
@Component({
  selector: 'aceptacion-rechazo',
  templateUrl: './aceptacion-rechazo.component.html',
  imports: [CampoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AceptacionRechazoComponent {
  readonly cita = input.required<Cita>();

  readonly ventana = inject<Ventana<AnulacionCita>>(Ventana);
  protected readonly formConfirmar = signal(new AnulacionCita());
  protected readonly carMax = 60;

  /** Only the wish for another appointment has a remark, so any other choice deletes it. */
  protected elegir(aceptar: boolean, solicitarNueva = false): void {
    this.formConfirmar.update((form) => ({ ...form, aceptar, solicitarNueva, observaciones: '' }));
  }

  protected escribir(observaciones: string): void {
    this.formConfirmar.update((form) => ({ ...form, observaciones }));
  }

  protected confirmarAceptarRechazarCita(): void {
    this.ventana.cerrar({ ...this.formConfirmar(), idCita: this.cita().idCita });
  }
}
