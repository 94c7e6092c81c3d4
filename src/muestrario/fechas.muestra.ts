/*
 * Tries the date picker inside a form, and the month calendar with a few appointments. The picker
 * writes its choice into `form.fecha.valor`, which the page prints as JSON. The calendar gets
 * `conCitas` to tell which days can be pressed; a press stores the day's date in `elegido`, which
 * goes back to the calendar as the chosen day.
 */
import { JsonPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { campoFecha, DatePickerComponent } from '@shared/fechas/date-picker.component';
import { sumarDias } from '@shared/fechas/dias';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { MyCalendarMonthViewComponent, type DiaCalendario } from '@shared/fechas/my-calendar-month-view.component';
import { CampoComponent } from '@shared/formularios/campo.component';
import { formulario } from '@shared/formularios/formulario';

/**
 * `preventDefault` keeps the browser from sending the form and reloading the page. With
 * `novalidate` the browser's own checks are off, so `form.comprobar()` is what runs on submit.
 */
@Component({
  template: `
    <form class="tarjeta" novalidate (submit)="$event.preventDefault(); form.comprobar()">
      <h1 class="tarjeta__titulo">Selector de fecha</h1>
      <app-campo nombre="fecha" obligatorio etiqueta="Fecha de la prueba" [campo]="form.fecha">
        <date-picker required [minDate]="hace(60)" [maxDate]="hace(0)" [(valor)]="form.fecha.valor" />
      </app-campo>
      <code>{{ form.fecha.valor() | json }}</code>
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
  imports: [CampoComponent, DatePickerComponent, DateTimeZonePipe, JsonPipe, MyCalendarMonthViewComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FechasMuestra {
  protected readonly form = formulario({ fecha: campoFecha() });
  /**
   * Null until a day is pressed; then the `date` of that day.
   */
  protected readonly elegido = signal<number | null>(null);
  /**
   * Counts days backwards from now: `hace(60)` is the picker's earliest date and `hace(0)` its
   * latest, so future days fall outside the range.
   */
  protected readonly hace = (dias: number) => sumarDias(Date.now(), -dias);
  /** At 00:30 and at 23:45, because a wrong time zone shows there first. */
  protected readonly citas = [2, 3, 9].flatMap((dias) => [
    { start: sumarDias(Date.now(), dias) + 1_800_000 },
    { start: sumarDias(Date.now(), dias + 1) - 900_000 },
  ]);
  /**
   * Days without appointments give false here.
   */
  protected readonly conCitas = (dia: DiaCalendario) => dia.events.length > 0;
}
