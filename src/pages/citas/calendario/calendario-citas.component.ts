/*
 * Merges two appointment lists from the shared state into one sorted list of calendar events, and
 * filters from it those of the chosen day. Two signals steer this: the selected day and the date
 * whose month is on screen. Choosing a day sets both, and the computed lists follow by themselves
 * when a signal they read changes.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { inicioMes, sumarDias } from '@shared/fechas/dias';
import { DateTimeZonePipe, FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { MyCalendarMonthViewComponent, type DiaCalendario, type EventoCalendario } from '@shared/fechas/my-calendar-month-view.component';
import { FormatoNombrePipe, TruncatePipe } from '@shared/textos/textos.pipes';
import { CitasState } from '../citas.state';

interface EventoCita extends EventoCalendario {
  cita: Cita;
}

/**
 * A month with the upcoming appointments, and those that the patient has not confirmed yet. Below it, the appointments of the
 * chosen day are shown in full.
 */
@Component({
  selector: 'calendario-citas',
  templateUrl: './calendario-citas.component.html',
  styleUrl: './calendario-citas.component.scss',
  imports: [DateTimeZonePipe, FormatDatePipe, MyCalendarMonthViewComponent, NgTemplateOutlet, TruncatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarioCitasComponent {
  protected readonly state = inject(CitasState);
  private readonly i18nService = inject(I18nService);
  private readonly formatoNombre = inject(FormatoNombrePipe);

  /**
   * The spread makes a new array, so sorting leaves the lists of the state untouched. The filter
   * in delDia keeps this order, earliest first.
   */
  protected readonly events = computed<EventoCita[]>(() =>
    [...this.state.citas(), ...this.state.citasPendientes()].map((cita) => ({ start: cita.fecha, cita })).sort((a, b) => a.start - b.start),
  );
  /**
   * Both this day and each start in delDia go through sumarDias, because they are compared with
   * ===. A day passed to elegir must have the same form.
   */
  protected readonly selectedDay = signal(sumarDias(Date.now()));
  protected readonly viewDate = signal(this.selectedDay());
  /**
   * Empty while another month is on screen. The selected day is kept, so going back to its month
   * shows its appointments again.
   */
  protected readonly delDia = computed(() => {
    const estaEnElMes = inicioMes(this.viewDate()) === inicioMes(this.selectedDay());
    return estaEnElMes ? this.events().filter(({ start }) => sumarDias(start) === this.selectedDay()) : [];
  });

  /** A day of the next month also changes the month on screen. */
  protected elegir(dia: number): void {
    this.selectedDay.set(dia);
    this.viewDate.set(dia);
  }

  protected conCitas = (dia: DiaCalendario) => dia.events.length > 0;

  protected descripcion({ noMostrarHora, medPres, centro, descEsp }: Cita): string {
    const aviso = noMostrarHora ? this.i18nService.instant(t('Cita no presencial')) : '';
    // Empty parts are dropped before joining, so a missing centre leaves no stray dash. The method
    // transform is passed without its pipe, so it cannot count on the call to supply "this".
    const lugar = [centro, descEsp].filter(Boolean).map(this.formatoNombre.transform).join(' - ');
    return [aviso, this.i18nService.translate(medPres), lugar].filter(Boolean).join(', ');
  }
}
