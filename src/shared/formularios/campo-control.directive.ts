import { computed, Directive, ElementRef, inject, InjectionToken, input, type Signal, type WritableSignal } from '@angular/core';

/** What a control knows of the `<app-campo>` around it. */
export interface Marco {
  readonly nombre: Signal<string>;
  readonly obligatorio: Signal<boolean>;
  readonly correcto: Signal<boolean>;
  readonly textos: Signal<readonly string[]>;
  /** What the control has found wrong by itself. It takes the place of the field's own fault, which has the same cause. */
  readonly falloPropio: WritableSignal<string>;
  /** The control takes so many characters, and there were more. */
  readonly cortado: WritableSignal<boolean>;
}

export const MARCO = new InjectionToken<Marco>('MARCO');

/** A control inside `<app-campo>`: it is tied to the label and the faults, and looks as they say. */
@Directive({
  selector: '[campoControl]',
  host: {
    '[class]': 'clase',
    '[class.is-invalid]': 'conFallo()',
    '[class.is-valid]': 'marco.correcto() && !conFallo()',
    '[attr.id]': 'opcion ? null : marco.nombre()',
    '[attr.aria-invalid]': 'conFallo() || null',
    '[attr.aria-required]': '(marco.obligatorio() && !opcion) || null',
    '[attr.aria-describedby]': 'descripcion()',
    '(beforeinput)': 'medir($event)',
  },
})
export class CampoControlDirective {
  /** A line with the id "…-ayuda" describes it too. */
  readonly conAyuda = input(false);

  readonly marco = inject(MARCO);
  private readonly elemento: HTMLInputElement = inject(ElementRef).nativeElement;
  /** A box or a radio button stands in its own label. */
  protected readonly opcion = ['checkbox', 'radio'].includes(this.elemento.type);
  protected readonly clase = this.opcion ? 'form-check-input' : this.elemento.localName === 'select' ? 'form-select' : 'form-control';
  protected readonly conFallo = computed(() => this.marco.textos().length > 0);
  protected readonly descripcion = computed(() => `${this.marco.nombre()}-error${this.conAyuda() ? ` ${this.marco.nombre()}-ayuda` : ''}`);

  /** The browser cuts off what is too long, and says nothing. */
  protected medir({ data }: InputEvent): void {
    const antes = this.elemento.value;
    setTimeout(() => {
      const { value, maxLength } = this.elemento;
      const lleno = maxLength > 0 && value.length >= maxLength;
      this.marco.cortado.set(lleno && !!data && (value.length > maxLength || value === antes || !value.includes(data)));
    });
  }
}
