/*
 * Joins a signal to Angular's forms API. A subclass reports an edit through `cambiar`, which
 * updates `valor` and then tells the form; values from the form come in through `writeValue`.
 */
import { Directive, forwardRef, model, signal, type Provider, type Type } from '@angular/core';
import { NG_VALIDATORS, NG_VALUE_ACCESSOR, type ControlValueAccessor } from '@angular/forms';

/** A field of our own that works with `[(ngModel)]`. Outside a form, use `[(valor)]`. */
@Directive()
export abstract class Control<T> implements ControlValueAccessor {
  readonly valor = model<T | null>(null);
  protected readonly disabled = signal(false);
  protected touched = (): void => undefined;
  /**
   * Does nothing until a form registers its callback, so `cambiar` also works without one.
   */
  private changed = (_valor: T | null): void => undefined;

  protected cambiar(valor: T | null): void {
    this.valor.set(valor);
    this.changed(valor);
  }

  writeValue(valor: T | null | undefined): void {
    // Skips `changed`: echoing the form's own value would mark the control as dirty.
    this.valor.set(valor ?? null);
  }

  registerOnChange(changed: (valor: T | null) => void): void {
    this.changed = changed;
  }

  registerOnTouched(touched: () => void): void {
    this.touched = touched;
  }

  setDisabledState(disabled: boolean): void {
    this.disabled.set(disabled);
  }
}

/** `providers: [esControl(() => CampoComponent)]` */
export const esControl = (tipo: () => Type<unknown>): Provider => ({ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(tipo), multi: true });
/**
 * `multi` adds this rule beside validators such as `required` instead of replacing them.
 */
export const esValidador = (tipo: () => Type<unknown>): Provider => ({ provide: NG_VALIDATORS, useExisting: forwardRef(tipo), multi: true });
