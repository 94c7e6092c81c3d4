import { ChangeDetectionStrategy, Component, computed, effect, input, signal, type Signal } from '@angular/core';
import { CampoComponent } from '../../../shared/formularios/campo.component';
import type { Verificacion } from '../verificacion';

/** How long the keys rest before a password is judged. */
const PAUSA = 1000;

/** The new password, typed twice. */
@Component({
  selector: 'app-paso-contrasena',
  template: `
    <h2 class="tarjeta__titulo">{{ titulo() }}</h2>
    <app-campo
      nombre="pass_nueva"
      tipo="password"
      autocompletar="new-password"
      [etiqueta]="etiqueta()"
      [maximo]="100"
      [(valor)]="v().passNueva"
      [errores]="errores()"
      (enfocado)="v().limpiaPass()"
    />
    <app-campo
      nombre="pass_repite"
      tipo="password"
      autocompletar="new-password"
      [etiqueta]="etiquetaRepite()"
      [maximo]="100"
      [(valor)]="v().passRepite"
      [errores]="errorRepite()"
    />
  `,
  imports: [CampoComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasoContrasenaComponent {
  readonly v = input.required<Verificacion>();
  readonly titulo = input.required<string>();
  readonly etiqueta = input.required<string>();
  readonly etiquetaRepite = input.required<string>();

  private readonly nuevaEscrita = enReposo(() => this.v().passNueva());
  private readonly repetidaEscrita = enReposo(() => this.v().passRepite());
  protected readonly errores = computed(() => (this.v().formShowErrors() || this.nuevaEscrita() ? this.v().erroresPass() : []));
  protected readonly errorRepite = computed(() => (this.v().formShowErrors() || this.repetidaEscrita() ? this.v().errorRepite() : null));
}

/** Whether something is written, and the keys rest. */
function enReposo(valor: () => string): Signal<boolean> {
  const reposo = signal(false);
  effect((onCleanup) => {
    const escrito = !!valor();
    reposo.set(false);
    const timer = setTimeout(() => reposo.set(escrito), PAUSA);
    onCleanup(() => clearTimeout(timer));
  });
  return reposo;
}
