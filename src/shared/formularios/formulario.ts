import { afterNextRender, computed, ElementRef, inject, Injector, signal, type Signal, type WritableSignal } from '@angular/core';
import { giveFocus } from '@core/dialogs/app-focus';
import { comportamiento, scrollToElement } from '../pantalla/desplazar';
import type { Campo } from './campo';

export interface Formulario {
  /** True once the patient has tried to send the form: from then on every error shows. */
  readonly enviado: WritableSignal<boolean>;
  readonly valido: Signal<boolean>;
  /**
   * Call this before sending. True when the fields are valid at this moment; otherwise the patient is led to the first error.
   * @param resto whether everything that is no field is valid too, such as the files
   */
  comprobar(resto?: boolean): boolean;
}

type Comprobable = Pick<Campo<unknown>, 'enviado' | 'faltas'>;

/**
 * Fields that are sent together. Make the form in the component that shows it, or in a state that this component provides.
 *
 *     protected readonly form = formulario({ motivo: campo('', exige(t('Debes introducir un motivo'))) });
 *
 *     if (!this.form.comprobar()) return;
 *     enviar(this.form.motivo.valor());
 *
 * @param otros fields in a list, which have no name of their own
 */
export function formulario<C extends Record<keyof C, Comprobable>>(campos: C, ...otros: Comprobable[]): C & Formulario {
  const elemento: HTMLElement = inject(ElementRef).nativeElement;
  const injector = inject(Injector);
  const todos = [...Object.values<Comprobable>(campos), ...otros];
  const enviado = signal(false);
  const valido = computed(() => todos.every(({ faltas }) => !faltas().length));
  for (const campo of todos) campo.enviado = enviado;

  function comprobar(resto = true): boolean {
    enviado.set(true);
    if (resto && valido()) return true;
    afterNextRender(() => mostrarFallo(elemento), { injector });
    return false;
  }
  return { ...campos, enviado, valido, comprobar };
}

/**
 * Moves the cursor to the first error. The window scrolls to the top of the form; if the error lies too far down for that, to
 * the message above it, or else to the error itself.
 */
function mostrarFallo(elemento: HTMLElement): void {
  const fallo = [...elemento.querySelectorAll('.is-invalid, .no-file, .campo__error > p')].find((otro) => otro.getClientRects().length);
  if (!fallo) return;
  const marco = fallo.closest('.adjuntar, .campo, fieldset') ?? fallo;
  const form = marco.closest('form') ?? elemento;
  const control = fallo.matches(CONTROL) ? (fallo as HTMLElement) : marco.querySelector<HTMLElement>(CONTROL);
  giveFocus(() => control?.focus({ preventScroll: true }));

  const cabe = (desde: Element | null) => !!desde && abajo - desde.getBoundingClientRect().top < innerHeight * 0.75;
  const [arriba, abajo] = [form.getBoundingClientRect().top, marco.getBoundingClientRect().bottom];
  if (arriba >= 0 && abajo <= innerHeight) marco.scrollIntoView({ behavior: comportamiento(), block: 'nearest' });
  else scrollToElement([form, form.querySelector('.aviso--error')].find(cabe) ?? marco);
}

const CONTROL = 'input, select, textarea';
