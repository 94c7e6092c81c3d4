import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { CampoComponent } from '@shared/formularios/campo.component';
import { enReposo } from '@shared/formularios/contrasena';
import type { Verificacion } from '../verificacion';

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
