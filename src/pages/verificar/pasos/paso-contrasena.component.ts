import { ChangeDetectionStrategy, Component, computed, effect, input, signal } from '@angular/core';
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

  private readonly enPausa = signal(false);
  private readonly juzgar = computed(() => this.enPausa() || this.v().formShowErrors());
  protected readonly errores = computed(() => (this.juzgar() && (this.v().passNueva() || this.v().formShowErrors()) ? this.v().erroresPass() : []));
  protected readonly errorRepite = computed(() =>
    this.juzgar() && (this.v().passRepite() || this.v().formShowErrors()) ? this.v().errorRepite() : null,
  );

  constructor() {
    effect((onCleanup) => {
      this.v().passNueva();
      this.v().passRepite();
      this.enPausa.set(false);
      const timer = setTimeout(() => this.enPausa.set(true), PAUSA);
      onCleanup(() => clearTimeout(timer));
    });
  }
}
