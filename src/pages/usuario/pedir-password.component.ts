import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Ventana } from '@core/dialogs/dialog.types';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { campo, exige } from '@shared/formularios/campo';
import { CampoComponent } from '@shared/formularios/campo.component';
import { formulario } from '@shared/formularios/formulario';

/** Asks for the password, as a proof that the account is the patient's. `confirmarPassword()` opens this window and checks the password. */
@Component({
  selector: 'pedir-password',
  template: `
    <form novalidate (submit)="$event.preventDefault(); aceptar()">
      @if (explicacion()) {
        <p>{{ explicacion() | translate }}</p>
      }
      <app-campo
        nombre="pass"
        tipo="password"
        autocompletar="current-password"
        [etiqueta]="'Introduce tu contraseña actual' | translate"
        [campo]="form.pass"
      />
      <div class="acciones">
        <button type="button" data-back class="btn btn-outline-primary" (click)="ventana.cerrar()">{{ 'Cancelar' | translate }}</button>
        <button type="submit" class="btn btn-default">{{ accion() | translate }}</button>
      </div>
    </form>
  `,
  imports: [CampoComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PedirPasswordComponent {
  /** Tells the patient why the app asks for the password. */
  readonly explicacion = input('');
  readonly accion = input(t('Guardar'));

  readonly ventana = inject<Ventana<string>>(Ventana);
  protected readonly form = formulario({ pass: campo('', exige(t('Debes introducir tu contraseña'))) });

  protected aceptar(): void {
    if (this.form.comprobar()) this.ventana.cerrar(this.form.pass.valor());
  }
}
