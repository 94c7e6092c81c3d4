import { computed, isSignal, signal, untracked, type Signal, type WritableSignal } from '@angular/core';

/** What is wrong, in the words that the patient reads. Empty when the value is right. */
export type Falta = string | readonly string[] | null | undefined;

/** Tells whether an error shows before the first attempt to send. After that attempt, it always shows. */
type Momento<T> = (valor: T, tocado: boolean) => boolean;

export const alEscribir = (valor: unknown) => !!valor;
export const siempre = () => true;

/** A value that the patient gives, and its rule. `<app-campo>` shows it; a `formulario()` decides whether it can be sent. */
export class Campo<T = string> {
  /** True when the health service already has a valid value: then the patient cannot change it. */
  readonly fijo = signal(false);
  /** True once the patient has been in the field. */
  readonly tocado = signal(false);
  /** True once the patient has tried to send the form. */
  enviado: () => boolean = () => false;

  readonly faltas: Signal<readonly string[]> = computed(() => textosDe(this.regla(this.valor())));
  /** The errors that are shown now. */
  readonly errores = computed(() => (this.enviado() || this.avisa(this.valor(), this.tocado()) ? this.faltas() : []));

  constructor(
    readonly valor: WritableSignal<T>,
    private readonly regla: (valor: T) => Falta,
    private readonly avisa: Momento<T>,
  ) {}

  /**
   * Takes the value on record. If that value breaks the field's own rule, the patient can correct it. A blank at its end is
   * invisible, and would be an error.
   */
  fijar(valor: T): this {
    this.valor.set(typeof valor === 'string' ? (valor.trim() as T) : valor);
    this.fijo.set(!untracked(this.faltas).length);
    return this;
  }
}

/**
 *     campo('', exige(t('Debes indicar un teléfono válido'), esTelefono), alEscribir)
 *
 * A rule may read other signals: a field that is not needed at the moment has no error.
 */
export function campo<T = string>(
  valor: NoInfer<T> | WritableSignal<T>,
  regla: (valor: NoInfer<T>) => Falta = () => null,
  avisa: Momento<NoInfer<T>> = () => false,
): Campo<T> {
  return new Campo(isSignal(valor) ? (valor as WritableSignal<T>) : signal(valor), regla, avisa);
}

/** A rule with a single error text. Without a condition, the value must not be empty. */
export const exige =
  <T = string>(falta: string, condicion: (valor: T) => unknown = Boolean) =>
  (valor: T) =>
    condicion(valor) ? null : falta;

/** The error of a field with two texts: one for an empty field, one for a wrong value. */
export function falta(valor: string, correcto: boolean, siVacio: string, siIncorrecto: string): string | null {
  if (!valor) return siVacio;
  return correcto ? null : siIncorrecto;
}

export const textosDe = (falta: Falta): readonly string[] => (falta ? [falta].flat() : []);
