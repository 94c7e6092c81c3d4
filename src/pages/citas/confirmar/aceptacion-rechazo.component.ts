import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import { AnulacionCita } from '@core/api/citas/citas.records';
import { Ventana } from '@core/dialogs/dialog.types';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { CampoComponent } from '@shared/formularios/campo.component';

/** The patient's yes or no to an appointment; with a no, whether they want another one, and why. */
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

  /** A remark belongs to the wish for another appointment, and goes with it. */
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
