import { booleanAttribute, ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import type { Falta } from './campo';
import { CampoComponent } from './campo.component';
import { enReposo } from './contrasena';

/** A new password, typed twice. The element's own content, such as the old password, is before it. */
@Component({
  selector: 'app-nueva-contrasena',
  template: `
    <!-- A password manager keeps the new password under this name. -->
    <input type="text" name="username" autocomplete="username" hidden readonly [value]="kelnu()" />
    <ng-content />
    <app-campo
      nombre="pass_nueva"
      tipo="password"
      autocompletar="new-password"
      [etiqueta]="etiqueta()"
      [maximo]="maximo()"
      [(valor)]="nueva"
      [errores]="juzgar() || nuevaEscrita() ? faltas() : null"
      (enfocado)="repetida.set('')"
    />
    <app-campo
      nombre="pass_repite"
      tipo="password"
      autocompletar="new-password"
      [etiqueta]="etiquetaRepite()"
      [maximo]="maximo()"
      [(valor)]="repetida"
      [errores]="juzgar() || repetidaEscrita() ? errorRepite() : null"
    />
  `,
  imports: [CampoComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NuevaContrasenaComponent {
  /** The code of the patient whose password this is. */
  readonly kelnu = input.required<string | null | undefined>();
  readonly etiqueta = input.required<string>();
  readonly etiquetaRepite = input.required<string>();
  readonly maximo = input.required<number>();
  readonly nueva = model.required<string>();
  readonly repetida = model.required<string>();
  readonly faltas = input.required<Falta>();
  readonly errorRepite = input.required<Falta>();
  /** True once the patient has tried to send: then the errors show without waiting for a pause in the typing. */
  readonly juzgar = input(false, { transform: booleanAttribute });

  protected readonly nuevaEscrita = enReposo(this.nueva);
  protected readonly repetidaEscrita = enReposo(this.repetida);
}
