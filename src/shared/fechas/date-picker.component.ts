import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  type TemplateRef,
  viewChild,
} from '@angular/core';
import type { Validator } from '@angular/forms';
import { EnvService } from '@core/config/env.service';
import { ventanas } from '@core/dialogs/ventanas';
import { I18nService } from '@core/texts/i18n.service';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker } from '@core/texts/translation-marker';
import { campo, exige } from '../formularios/campo';
import { CampoControlDirective, MARCO } from '../formularios/campo-control.directive';
import { trasPulsar } from '../formularios/pulsacion';
import { Control, esControl, esValidador } from '../formularios/control';
import { StringUtils } from '../textos/string-utils';
import { leerFecha } from './fecha-escrita';
import { DateTimeZonePipe, FormatDatePipe } from './fechas.pipes';
import { MyCalendarMonthViewComponent } from './my-calendar-month-view.component';

/** A day that the patient must give. */
export const campoFecha = (falta = translationMarker('Debes seleccionar una fecha')) => campo<number | null>(null, exige(falta));

/**
 * `<app-campo nombre="desde" …><date-picker required [maxDate]="hoy" [(valor)]="form.desde.valor" /></app-campo>`
 * The value is a day: the instant at which that day begins in Madrid. On the web the patient types it or chooses it in the
 * calendar; the phone app uses the device's own picker.
 */
@Component({
  selector: 'date-picker',
  templateUrl: './date-picker.component.html',
  styleUrl: './date-picker.component.scss',
  imports: [CampoControlDirective, DateTimeZonePipe, FormatDatePipe, MyCalendarMonthViewComponent, TranslatePipe],
  providers: [esControl(() => DatePickerComponent), esValidador(() => DatePickerComponent)],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatePickerComponent extends Control<number> implements Validator {
  readonly minDate = input<number | null>();
  readonly maxDate = input<number | null>();
  /** This text is below the field while no day is chosen. */
  readonly ayuda = input('');
  /** A required field has no button that empties it. */
  readonly required = input(false, { transform: booleanAttribute });

  private readonly i18n = inject(I18nService);
  private readonly ventanas = ventanas();
  private readonly fecha = inject(DateTimeZonePipe);
  private readonly ventana = viewChild.required<TemplateRef<unknown>>('ventana');
  private readonly calendario = viewChild(MyCalendarMonthViewComponent);

  private readonly marco = inject(MARCO);
  protected readonly id = this.marco.nombre;
  protected readonly delDispositivo = inject(EnvService).isPhoneApp();
  /** The typed text, when it is no day or a day outside the limits. */
  protected readonly escrito = signal('');
  /** Which line is under the field. */
  protected readonly linea = trasPulsar(() => {
    if (this.valor()) return 'dia';
    if (!this.escrito()) return 'ayuda';
    return this.leerFecha(this.escrito()).fuera ? 'limites' : 'forma';
  });
  /** The text while the patient types: the field never changes it under their hands. */
  private readonly tecleado = signal<string | null>(null);
  protected readonly texto = computed(() => {
    const tecleado = this.tecleado();
    if (tecleado !== null) return tecleado;
    if (this.escrito()) return this.escrito();
    if (this.delDispositivo) return this.formatDate(this.valor()) ?? '';
    return this.fecha.transform(this.valor(), this.i18n.getCurrentLanguage() === 'eu' ? 'yyyy/MM/dd' : 'dd/MM/yyyy');
  });
  /** The calendar opens at this day, in a month where a choice is likely. It is also the example of how to write a day. */
  protected readonly inicial = computed(
    () => this.valor() ?? Math.max(this.minDate() ?? -Infinity, Math.min(this.maxDate() ?? Infinity, Date.now())),
  );
  private readonly leerFecha = (texto: string) => leerFecha(texto, this.i18n.getCurrentLanguage(), { desde: this.minDate(), hasta: this.maxDate() });
  protected readonly formatDate = (instante: number | null | undefined) => (instante ? StringUtils.formatDate(instante) : null);

  constructor() {
    super();
    effect(() => this.marco.falloPropio.set(this.escrito() && translationMarker('La fecha no es válida')));
  }

  protected abrir(): void {
    void this.ventanas.abrir(this.ventana(), { title: translationMarker('Selecciona una fecha'), dialogClass: 'dialogo--calendario' });
    this.calendario()?.enfocar();
  }

  protected elegir(dia: number): void {
    this.tecleado.set(null);
    this.escrito.set('');
    this.cambiar(dia);
    this.ventanas.cerrar();
  }

  /**
   * `[(valor)]` has the day as soon as the text is a complete date, so the button that waits for it takes the first press.
   * `ngModelChange` comes only when the patient leaves the field: half a date may read as another date, and a search would
   * begin with it. A day that the patient deletes is gone at once, because Enter may send the form while the field still has
   * the focus.
   */
  protected teclear(texto: string): void {
    const { dia } = this.leerFecha(texto);
    this.tecleado.set(texto);
    if (dia !== null) this.escrito.set('');
    this.valor.set(dia);
  }

  protected escribir(caja: HTMLInputElement): void {
    this.leer(caja.value);
    // A form may have put the old day back at once. Then no signal has changed, and nothing would redraw the field.
    caja.value = this.texto();
  }

  /** The browser sends no `change` when the patient restores the old text. */
  protected salir(caja: HTMLInputElement): void {
    if (this.tecleado() !== null) this.escribir(caja);
    this.touched();
  }

  protected leer(texto: string): void {
    const { dia } = this.leerFecha(texto);
    this.tecleado.set(null);
    this.escrito.set(dia === null ? texto.trim() : '');
    this.cambiar(dia);
  }

  override writeValue(valor: number | null): void {
    this.tecleado.set(null);
    this.escrito.set('');
    super.writeValue(valor);
  }

  validate = () => (this.escrito() ? { fecha: true } : null);
}
