import { ChangeDetectorRef, DestroyRef, Directive, effect, inject, input } from '@angular/core';
import { FormControl, Validators, type AbstractControl, type ValidationErrors, type Validator } from '@angular/forms';
import { esValidador } from './control';

/** Leaves empty fields to `required`. */
const siNo = (control: AbstractControl, valido: (texto: string) => boolean, error: string): ValidationErrors | null =>
  !control.value || valido(String(control.value).trim()) ? null : { [error]: true };

/** Nine digits, as mobile and fixed lines have in Spain. */
export const esTelefono = (texto: string) => /^[6-9]\d{8}$/.test(texto);

export const esCorreo = (texto: string | null | undefined) =>
  new FormControl(texto, [Validators.required, Validators.email, Validators.maxLength(320)]).valid;

/** Control letter of a DNI, or of a NIE whose first letter is written as its number. */
export const letraDni = (cifras: string) => 'TRWAGMYFPDXBNJZSQVHLCKE'[Number(cifras) % 23];

/** DNI or NIE, by its control letter; written with or without a hyphen. */
export function esDni(texto: string): boolean {
  const [, inicio, cifras, letra] = /^([XYZ]?)-?(\d{7,8})-?([A-Z])$/.exec(texto.toUpperCase().replace(/\s/g, '')) ?? [];
  if (!cifras || cifras.length !== (inicio ? 7 : 8)) return false;
  return letra === letraDni((inicio && 'XYZ'.indexOf(inicio)) + cifras);
}

@Directive({ selector: '[checkPhone]', providers: [esValidador(() => PhoneValidatorDirective)] })
export class PhoneValidatorDirective implements Validator {
  validate = (control: AbstractControl) => siNo(control, esTelefono, 'validPhone');
}

@Directive({ selector: '[validate-dni]', providers: [esValidador(() => ValidateDniDirective)] })
export class ValidateDniDirective implements Validator {
  validate = (control: AbstractControl) => siNo(control, esDni, 'dninieNoValid');
}

/** `<input [customMin]="35" [customMax]="42">`: for numbers that are typed as text, with a comma or a point. */
@Directive({ selector: '[customMin], [customMax]', providers: [esValidador(() => CustomMinMaxDirective)] })
export class CustomMinMaxDirective implements Validator {
  readonly customMin = input<number | null>();
  readonly customMax = input<number | null>();
  private revalidate = (): void => undefined;

  constructor() {
    effect(() => {
      this.customMin();
      this.customMax();
      this.revalidate();
    });
  }

  validate({ value }: AbstractControl): ValidationErrors | null {
    const numero = parseFloat(String(value ?? '').replace(',', '.'));
    if (numero < (this.customMin() ?? -Infinity)) return { customMin: true };
    return numero > (this.customMax() ?? Infinity) ? { customMax: true } : null;
  }

  registerOnValidatorChange(revalidate: () => void): void {
    this.revalidate = revalidate;
  }
}

/** The rules of a password; true where it keeps them. */
export const reglasContrasena = (texto: string, nueva?: string | null, anterior?: string | null) => ({
  pwsame: !anterior || texto !== anterior,
  pwlength: texto.length >= 8,
  pwnum: /\d/.test(texto),
  pwupper: /[A-Z]/.test(texto),
  pwlower: /[a-z]/.test(texto),
  pwspecha: /[!-/:-@[-`{-~]/.test(texto),
  pwmatch: !nueva || texto === nueva,
});

/**
 * `<input type="password" pass-check [passAnterior]="actual" [debounceTime]="1000">`
 * While the patient types, a weak password is only "generic"; which rules it breaks is said when the typing pauses.
 */
@Directive({ selector: '[pass-check]', providers: [esValidador(() => PasswordValidatorDirective)] })
export class PasswordValidatorDirective implements Validator {
  /** What the field must repeat. */
  readonly passNueva = input<string | null>();
  /** What the field must differ from. */
  readonly passAnterior = input<string | null>();
  readonly debounceTime = input(0);
  private pausa: ReturnType<typeof setTimeout> | undefined;
  private leida: string | undefined;
  private revalidate = (): void => undefined;

  constructor() {
    effect(() => {
      this.passNueva();
      this.passAnterior();
      this.revalidate();
    });
    inject(DestroyRef).onDestroy(() => clearTimeout(this.pausa));
  }

  private readonly changeDetector = inject(ChangeDetectorRef);

  validate({ value }: AbstractControl<string | null>): ValidationErrors | null {
    clearTimeout(this.pausa);
    const rotas = Object.entries(reglasContrasena(value ?? '', this.passNueva(), this.passAnterior())).filter(([, cumplida]) => !cumplida);
    if (!value || !rotas.length) return null;
    if (value === this.leida || !this.debounceTime()) return Object.fromEntries(rotas.map(([regla]) => [regla, true]));
    this.pausa = setTimeout(() => {
      this.leida = value;
      this.revalidate();
      this.changeDetector.markForCheck();
    }, this.debounceTime());
    return { generic: true };
  }

  registerOnValidatorChange(revalidate: () => void): void {
    this.revalidate = revalidate;
  }
}
