import { computed, isSignal, signal, untracked, type Signal, type WritableSignal } from '@angular/core';

/** What is wrong, as the patient is to read it; nothing when all is right. */
export type Falta = string | readonly string[] | null | undefined;

/** Whether a fault shows before the first attempt to send; from then on it always does. */
type Momento<T> = (valor: T, tocado: boolean) => boolean;

export const alEscribir = (valor: unknown) => !!valor;
export const siempre = () => true;

/** Something that the patient gives, with its rule. `<app-campo>` shows it; a `formulario()` decides on sending it. */
export class Campo<T = string> {
  /** Known to the health service, and right: it stays as it is. */
  readonly fijo = signal(false);
  /** The patient has been in it. */
  readonly tocado = signal(false);
  /** That of its form. */
  enviado: () => boolean = () => false;

  readonly faltas: Signal<readonly string[]> = computed(() => textosDe(this.regla(this.valor())));
  /** The faults that it is time to show. */
  readonly errores = computed(() => (this.enviado() || this.avisa(this.valor(), this.tocado()) ? this.faltas() : []));

  constructor(
    readonly valor: WritableSignal<T>,
    private readonly regla: (valor: T) => Falta,
    private readonly avisa: Momento<T>,
  ) {}

  /** Takes what is on record. What does not pass the field's own rule must be open to correction. */
  fijar(valor: T): this {
    this.valor.set(valor);
    this.fijo.set(!untracked(this.faltas).length);
    return this;
  }
}

/**
 *     campo('', exige(t('Debes indicar un teléfono válido'), esTelefono), alEscribir)
 *
 * A rule may read other signals: a field that is not asked for just now has no fault.
 */
export function campo<T = string>(
  valor: NoInfer<T> | WritableSignal<T>,
  regla: (valor: NoInfer<T>) => Falta = () => null,
  avisa: Momento<NoInfer<T>> = () => false,
): Campo<T> {
  return new Campo(isSignal(valor) ? (valor as WritableSignal<T>) : signal(valor), regla, avisa);
}

/** The rule of a field with one thing to say; without a condition, that it must not be empty. */
export const exige =
  <T = string>(falta: string, condicion: (valor: T) => unknown = Boolean) =>
  (valor: T) =>
    condicion(valor) ? null : falta;

/** The fault of a field with two things to say: nothing was typed, or something else than what is asked. */
export function falta(valor: string, correcto: boolean, siVacio: string, siIncorrecto: string): string | null {
  if (!valor) return siVacio;
  return correcto ? null : siIncorrecto;
}

export const textosDe = (falta: Falta): readonly string[] => (falta ? [falta].flat() : []);
