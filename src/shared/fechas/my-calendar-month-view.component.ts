import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  model,
  output,
  signal,
  ViewEncapsulation,
  type TemplateRef,
} from '@angular/core';
import { AppConstants } from '@core/config/app-constants';
import { madridTime } from '@core/texts/madrid';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { esAtajo } from '../pantalla/teclas';
import { diaSemana, inicioMes, sumarDias, sumarMeses } from './dias';
import { FormatDatePipe } from './fechas.pipes';

/** Something that happens at an instant, or from one to another. */
export interface EventoCalendario {
  start: number;
  end?: number;
}

export interface DiaCalendario<E = EventoCalendario> {
  /** The instant at which the day begins in Madrid. */
  date: number;
  number: number;
  events: readonly E[];
  inMonth: boolean;
  isToday: boolean;
  isPast: boolean;
}

const DIAS: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -7, ArrowDown: 7 };
const MESES: Record<string, number> = { PageUp: -1, PageDown: 1 };

/**
 * A month as a grid of days, with buttons for the months before and after. Tab leads into the grid, and the arrow keys move
 * inside it. `cellTemplate` draws into a day and gets that day; a click beside its own buttons counts as a click on the day.
 */
@Component({
  selector: 'my-calendar-month-view',
  templateUrl: './my-calendar-month-view.component.html',
  styleUrl: './my-calendar-month-view.component.scss',
  imports: [FormatDatePipe, NgTemplateOutlet, TranslateDirective, TranslatePipe],
  // The pages that show the calendar draw into its cells, and style them further.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'calendario' },
})
export class MyCalendarMonthViewComponent<E extends EventoCalendario> {
  /** An instant in the month that is shown. */
  readonly viewDate = model(Date.now());
  readonly events = input<readonly E[]>([]);
  readonly cellTemplate = input<TemplateRef<{ $implicit: DiaCalendario<E> }>>();
  readonly elegido = input<number | null>();
  readonly minDate = input<number | null>();
  readonly maxDate = input<number | null>();
  /** Which days can be chosen, of those within the limits. */
  readonly pulsable = input<(dia: DiaCalendario<E>) => boolean>(() => true);
  readonly dayClicked = output<DiaCalendario<E>>();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly enfocado = signal<number | null>(null);
  protected readonly hoy = sumarDias(Date.now());
  protected readonly diasEncabezado = AppConstants.calendarSettings.dayNamesShortES;

  protected readonly semanas = computed(() => {
    const primero = inicioMes(this.viewDate());
    const lunes = sumarDias(primero, -diaSemana(primero));
    const semanas: DiaCalendario<E>[][] = [];
    for (let inicio = lunes; inicio < inicioMes(primero, 1); inicio = sumarDias(inicio, 7)) {
      semanas.push(Array.from({ length: 7 }, (_, i) => this.dia(sumarDias(inicio, i))));
    }
    return semanas;
  });
  /** The day that Tab leads to. */
  protected readonly foco = computed(() => {
    const dias = this.semanas()
      .flat()
      .filter((dia) => dia.inMonth && this.sePuede(dia))
      .map(({ date }) => date);
    return [this.enfocado(), this.elegido(), this.hoy].find((dia) => dia != null && dias.includes(dia)) ?? dias[0];
  });
  protected readonly esPrimerMes = computed(() => inicioMes(this.viewDate()) <= (this.minDate() ?? -Infinity));
  protected readonly esUltimoMes = computed(() => inicioMes(this.viewDate(), 1) > (this.maxDate() ?? Infinity));
  protected readonly esMesActual = computed(() => inicioMes(this.viewDate()) === inicioMes(this.hoy));

  /** The classes by which a style sheet tells the days apart. */
  protected clases = ({ date, events, inMonth, isToday, isPast }: DiaCalendario<E>) => ({
    'cal-past': isPast,
    'cal-today': isToday,
    'cal-future': !isPast && !isToday,
    'cal-weekend': diaSemana(date) > 4,
    'cal-in-month': inMonth,
    'cal-out-month': !inMonth,
    'cal-has-events': events.length > 0,
    'cal-open': date === this.elegido(),
  });

  protected sePuede = (dia: DiaCalendario<E>) =>
    dia.date >= sumarDias(this.minDate() ?? dia.date) && dia.date <= (this.maxDate() ?? Infinity) && this.pulsable()(dia);

  /** A button at its limit keeps the focus, and does nothing. */
  protected mover(meses: number): void {
    if (meses < 0 ? this.esPrimerMes() : this.esUltimoMes()) return;
    this.viewDate.update((instante) => inicioMes(instante, meses));
  }

  /** The arrow keys skip days that cannot be chosen. */
  protected tecla(event: KeyboardEvent): void {
    const desde = this.foco();
    const dias = DIAS[event.key];
    const meses = MESES[event.key];
    if (!desde || !(dias || meses) || esAtajo(event)) return;
    event.preventDefault();
    let destino = dias ? sumarDias(desde, dias) : sumarMeses(desde, meses);
    for (let i = 0; i < 31 && !this.sePuede(this.dia(destino)); i++) destino = sumarDias(destino, dias || meses);
    if (!this.sePuede(this.dia(destino))) return;
    this.enfocado.set(destino);
    if (inicioMes(destino) !== inicioMes(this.viewDate())) this.viewDate.set(destino);
    afterNextRender(() => this.enfocar(), { injector: this.injector });
  }

  enfocar(): void {
    this.element.querySelector<HTMLElement>('.calendario__dia[tabindex="0"]')?.focus();
  }

  private dia(date: number): DiaCalendario<E> {
    const siguiente = sumarDias(date, 1);
    return {
      date,
      number: madridTime(date).day,
      events: this.events().filter(({ start, end }) => start < siguiente && (end ?? start) >= date),
      inMonth: inicioMes(date) === inicioMes(this.viewDate()),
      isToday: date === this.hoy,
      isPast: date < this.hoy,
    };
  }
}
