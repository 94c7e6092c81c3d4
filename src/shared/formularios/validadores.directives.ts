// The rules of `validadores.ts` for a control with `ngModel`. No page uses these directives today: pages give the rules directly
// to a `campo()`.
import { ChangeDetectorRef, DestroyRef, Directive, effect, ElementRef, inject, input } from '@angular/core';
import type { AbstractControl, ValidationErrors, Validator } from '@angular/forms';
import { esValidador } from './control';
import { cifras, leerAlEscribir } from './escritura';
import { esDni, esTelefono, reglasContrasena } from './validadores';

/** `<input type="tel" onlynumber>`: the field keeps only digits. */
@Directive({ selector: 'input[onlynumber]' })
export class OnlyNumberDirective {
  constructor() {
    leerAlEscribir(inject(ElementRef).nativeElement, cifras);
  }
}

/** An empty field is valid here: `required` checks that. */
const siNo = (control: AbstractControl, valido: (texto: string) => boolean, error: string): ValidationErrors | null =>
  !control.value || valido(String(control.value).trim()) ? null : { [error]: true };

@Directive({ selector: '[checkPhone]', providers: [esValidador(() => PhoneValidatorDirective)] })
export class PhoneValidatorDirective implements Validator {
  validate = (control: AbstractControl) => siNo(control, esTelefono, 'validPhone');
}

@Directive({ selector: '[validate-dni]', providers: [esValidador(() => ValidateDniDirective)] })
export class ValidateDniDirective implements Validator {
  validate = (control: AbstractControl) => siNo(control, esDni, 'dninieNoValid');
}

/** `<input [customMin]="35" [customMax]="42">`: for numbers typed as text, with a comma or a point. */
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

/**
 * `<input type="password" pass-check [passAnterior]="actual" [debounceTime]="1000">`
 * While the patient types, a weak password has only the error "generic". When the typing pauses, the errors name the broken
 * rules.
 */
@Directive({ selector: '[pass-check]', providers: [esValidador(() => PasswordValidatorDirective)] })
export class PasswordValidatorDirective implements Validator {
  /** The text that the field must repeat. */
  readonly passNueva = input<string | null>();
  /** The text that the field must differ from. */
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
