import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { CampoComponent } from '@shared/formularios/campo.component';
import { enReposo } from '@shared/formularios/contrasena';
import { VerificacionState } from '../verificacion.state';
import { ContrasenaState } from './contrasena.state';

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
      [(valor)]="state.passNueva"
      [errores]="errores()"
      (enfocado)="state.limpiaPass()"
    />
    <app-campo
      nombre="pass_repite"
      tipo="password"
      autocompletar="new-password"
      [etiqueta]="etiquetaRepite()"
      [maximo]="100"
      [(valor)]="state.passRepite"
      [errores]="errorRepite()"
    />
  `,
  imports: [CampoComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasoContrasenaComponent {
  readonly titulo = input.required<string>();
  readonly etiqueta = input.required<string>();
  readonly etiquetaRepite = input.required<string>();

  protected readonly state = inject(ContrasenaState);
  private readonly formShowErrors = inject(VerificacionState).formShowErrors;
  private readonly nuevaEscrita = enReposo(this.state.passNueva);
  private readonly repetidaEscrita = enReposo(this.state.passRepite);
  protected readonly errores = computed(() => (this.formShowErrors() || this.nuevaEscrita() ? this.state.erroresPass() : []));
  protected readonly errorRepite = computed(() => (this.formShowErrors() || this.repetidaEscrita() ? this.state.errorRepite() : null));
}
