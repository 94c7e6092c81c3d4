/*
 * Shows a heading and the two password fields, but holds no password itself. Both fields are bound
 * two ways to the signals of ContrasenaState, which works out the errors that are passed back to
 * them. The wizard supplies the labels and the patient code.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { NuevaContrasenaComponent } from '@shared/formularios/nueva-contrasena.component';
import { VerificacionState } from '../verificacion.state';
import { ContrasenaState } from './contrasena.state';

/** The new password, at the end of a wizard. */
@Component({
  selector: 'app-paso-contrasena',
  template: `
    <h2 class="tarjeta__titulo">{{ titulo() }}</h2>
    <app-nueva-contrasena
      [kelnu]="kelnu()"
      [etiqueta]="etiqueta()"
      [etiquetaRepite]="etiquetaRepite()"
      [maximo]="100"
      [(nueva)]="state.passNueva"
      [(repetida)]="state.passRepite"
      [faltas]="state.erroresPass()"
      [errorRepite]="state.errorRepite()"
      [juzgar]="formShowErrors()"
    />
  `,
  imports: [NuevaContrasenaComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasoContrasenaComponent {
  readonly titulo = input.required<string>();
  readonly kelnu = input.required<string>();
  readonly etiqueta = input.required<string>();
  readonly etiquetaRepite = input.required<string>();

  /**
   * Not provided in root or here, so an ancestor must provide it; the typed password therefore
   * outlives this step.
   */
  protected readonly state = inject(ContrasenaState);
  protected readonly formShowErrors = inject(VerificacionState).formShowErrors;
}
