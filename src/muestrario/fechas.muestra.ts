import { JsonPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DatePickerComponent } from '@shared/fechas/date-picker.component';
import { sumarDias } from '@shared/fechas/dias';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { MyCalendarMonthViewComponent, type DiaCalendario } from '@shared/fechas/my-calendar-month-view.component';

@Component({
  template: `
    <form class="tarjeta" novalidate>
      <h1 class="tarjeta__titulo">Selector de fecha</h1>
      <label class="form-label obligatorio" for="fecha">Fecha de la prueba</label>
      <date-picker inputId="fecha" name="fecha" required [minDate]="hace(60)" [maxDate]="hace(0)" [(ngModel)]="fecha" />
      <code>{{ fecha | json }}</code>
      <div class="acciones"><button class="btn btn-default">Enviar</button></div>
    </form>
    <section class="tarjeta">
      <h2 class="tarjeta__titulo">Calendario</h2>
      <my-calendar-month-view
        [events]="citas"
        [cellTemplate]="celda"
        [pulsable]="conCitas"
        [elegido]="elegido()"
        (dayClicked)="elegido.set($event.date)"
      />
      <ng-template #celda let-dia>
        @for (cita of dia.events; track cita.start) {
          <small>{{ cita.start | dateTimeZone: 'HH:mm' }} </small>
        }
      </ng-template>
    </section>
  `,
  imports: [DatePickerComponent, DateTimeZonePipe, FormsModule, JsonPipe, MyCalendarMonthViewComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FechasMuestra {
  protected fecha: number | null = null;
  protected readonly elegido = signal<number | null>(null);
  protected readonly hace = (dias: number) => sumarDias(Date.now(), -dias);
  /** At half past midnight and at a quarter to twelve at night: where a wrong zone shows first. */
  protected readonly citas = [2, 3, 9].flatMap((dias) => [
    { start: sumarDias(Date.now(), dias) + 1_800_000 },
    { start: sumarDias(Date.now(), dias + 1) - 900_000 },
  ]);
  protected readonly conCitas = (dia: DiaCalendario) => dia.events.length > 0;
}
