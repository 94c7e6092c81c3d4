import { computed, Directive, ElementRef, inject, InjectionToken, input, type Signal, type WritableSignal } from '@angular/core';

/** What a control knows of the `<app-campo>` around it. */
export interface Marco {
  readonly nombre: Signal<string>;
  readonly obligatorio: Signal<boolean>;
  readonly correcto: Signal<boolean>;
  readonly textos: Signal<readonly string[]>;
  /** An error that the control itself has found. It replaces the field's own error, because both have the same cause. */
  readonly falloPropio: WritableSignal<string>;
  /** True when the text was longer than the control allows, and the browser has cut it. */
  readonly cortado: WritableSignal<boolean>;
}

export const MARCO = new InjectionToken<Marco>('MARCO');

/** A control inside `<app-campo>`. It is tied to the field's label and error texts, and takes its look from them. */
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
  /** The line with the id "…-ayuda" describes the control too. */
  readonly conAyuda = input(false);

  readonly marco = inject(MARCO);
  private readonly elemento: HTMLInputElement = inject(ElementRef).nativeElement;
  /** A checkbox or a radio button is in its own label. */
  protected readonly opcion = ['checkbox', 'radio'].includes(this.elemento.type);
  protected readonly clase = this.opcion ? 'form-check-input' : this.elemento.localName === 'select' ? 'form-select' : 'form-control';
  protected readonly conFallo = computed(() => this.marco.textos().length > 0);
  protected readonly descripcion = computed(() => `${this.marco.nombre()}-error${this.conAyuda() ? ` ${this.marco.nombre()}-ayuda` : ''}`);

  /** The browser cuts a text that is too long, and does not tell. */
  protected medir({ data }: InputEvent): void {
    const antes = this.elemento.value;
    setTimeout(() => {
      const { value, maxLength } = this.elemento;
      const lleno = maxLength > 0 && value.length >= maxLength;
      this.marco.cortado.set(lleno && !!data && (value.length > maxLength || value === antes || !value.includes(data)));
    });
  }
}
