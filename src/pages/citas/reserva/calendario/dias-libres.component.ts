import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  model,
  output,
  ViewEncapsulation,
} from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import type { Hueco } from '@core/api/citas/citas-solicitud.records';
import { CitasModelService } from '@core/models/citas-model.service';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective } from '@core/texts/translate';
import { inicioMes, sumarDias } from '@shared/fechas/dias';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { MyCalendarMonthViewComponent, type DiaCalendario, type EventoCalendario } from '@shared/fechas/my-calendar-month-view.component';
import { comportamiento } from '@shared/pantalla/desplazar';
import { carga } from '@shared/peticiones/carga';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import type { DiaReserva } from './horas-dia.component';

/** A day with free slots, or an appointment that the patient already has. */
interface EventoReserva extends EventoCalendario {
  cita?: Cita;
}

/**
 * The free days of a month, together with the appointments that the patient already has. The element's own content, the
 * buttons of the step, is shown once everything has been read. This style sheet also applies to the window of a day.
 */
@Component({
  selector: 'dias-libres',
  templateUrl: './dias-libres.component.html',
  styleUrl: './dias-libres.component.scss',
  encapsulation: ViewEncapsulation.None,
  imports: [CargandoComponent, DateTimeZonePipe, MyCalendarMonthViewComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.por-reservar]': 'hueco()' },
})
export class DiasLibresComponent {
  /** An instant in the month that is shown. */
  readonly mes = model.required<number>();
  /** An instant in each free day, at least for this month. */
  readonly dias = input.required<readonly number[]>();
  readonly estado = input<'cargando' | 'lista' | 'fallida'>('lista');
  /** The last day of the agenda, if it is known. The patient can turn the months up to this day. */
  readonly ultimoDia = input.required<number | null | undefined>();
  readonly hueco = input.required<Hueco | null>();
  readonly dayClicked = output<DiaReserva>();

  private readonly citasModelService = inject(CitasModelService);
  protected readonly soloCitas = inject(GlobalService).soloCitas();

  /** The free days are useful without the appointments, so a failure shows no message. */
  private readonly citas = this.soloCitas
    ? []
    : [carga(() => this.citasModelService.getCitasVantea()), carga(() => this.citasModelService.getCitasHCI())];

  protected readonly cargando = computed(() => this.estado() === 'cargando' || this.citas.some(({ estado }) => estado() === 'cargando'));
  protected readonly events = computed<EventoReserva[]>(() => [
    ...this.citas.flatMap(({ datos }) => datos() ?? []).map((cita) => ({ start: cita.fecha, cita })),
    ...this.dias().map((start) => ({ start })),
  ]);
  protected readonly hayDias = computed(() => this.dias().some((dia) => inicioMes(dia) === inicioMes(this.mes())));
  protected readonly diaElegido = computed(() => this.hueco() && sumarDias(this.hueco()!.fechaHora));
  /** The day that the patient opened last. Before that, the day on which the month was opened. */
  protected readonly diaPulsado = linkedSignal(() => sumarDias(this.mes()));
  /** An hour in large letters breaks after its colon, and nowhere else. */
  protected readonly hora = 'HH:\u200bmm';
  protected readonly minDate = inicioMes(Date.now());
  protected readonly maxDate = computed(() => (this.ultimoDia() ? inicioMes(this.ultimoDia()!, 1) - 1 : null));

  constructor() {
    const element: HTMLElement = inject(ElementRef).nativeElement;
    const mostrar = (dia: string) => element.querySelector(dia)?.closest('td')!.scrollIntoView({ block: 'nearest', behavior: comportamiento() });
    // Late in a month, a small window would show only past days, so the first free day scrolls into view. In other months, the
    // patient scrolls themselves.
    const alAbrir = afterRenderEffect(() => {
      if (this.cargando()) return;
      alAbrir.destroy();
      mostrar('.libres__dia');
    });
    // On a phone, the button that books the hour appears at the lower edge, and could cover that hour.
    afterRenderEffect(() => this.hueco() && mostrar('.libres__dia--elegido'));
  }

  protected conAlgo = ({ inMonth, events }: DiaCalendario) => inMonth && events.length > 0;
  protected estaLibre = (events: readonly EventoReserva[]) => events.some(({ cita }) => !cita);

  protected pulsar({ date, events }: DiaCalendario<EventoReserva>): void {
    this.diaPulsado.set(date);
    this.dayClicked.emit({ fecha: date, libre: this.estaLibre(events), citas: events.flatMap(({ cita }) => cita ?? []) });
  }
}
