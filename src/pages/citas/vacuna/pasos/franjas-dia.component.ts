import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import type { FranjaVacunaCovid } from '@core/api/citas/citas-solicitud-vacuna-covid.records';
import { Ventana } from '@core/dialogs/dialog.types';
import { TranslateDirective } from '@core/texts/translate';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';

/** The bands of a day with more than one. Each band is an agenda of its own, even if they overlap. */
@Component({
  selector: 'franjas-dia',
  template: `
    <form (submit)="setFranja($event)">
      <fieldset>
        <legend class="visually-hidden" translate>Elige una franja</legend>
        @for (franja of franjas(); track $index) {
          <label class="opcion eleccion">
            <input type="radio" class="form-check-input" name="franja" (change)="franjaSeleccionada.set(franja)" />
            {{ franja.horaInicio | dateTimeZone: 'HH:mm' }}h - {{ franja.horaFin | dateTimeZone: 'HH:mm' }}h
          </label>
        }
      </fieldset>
      <div class="acciones">
        <button type="button" class="btn btn-outline-primary" (click)="ventana.cerrar()" translate>Cancelar</button>
        @if (franjaSeleccionada()) {
          <button type="submit" class="btn btn-default" translate>Siguiente</button>
        }
      </div>
    </form>
  `,
  imports: [DateTimeZonePipe, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FranjasDiaComponent {
  readonly franjas = input.required<readonly FranjaVacunaCovid[]>();

  readonly ventana = inject<Ventana<FranjaVacunaCovid>>(Ventana);
  protected readonly franjaSeleccionada = signal<FranjaVacunaCovid | null>(null);

  protected setFranja(event: Event): void {
    event.preventDefault();
    const franja = this.franjaSeleccionada();
    if (franja) this.ventana.cerrar(franja);
  }
}
