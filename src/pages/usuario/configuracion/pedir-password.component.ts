/*
 * Asks for the current password in a dialog and hands it to a function given by the opener.
 * Submitting calls that function and then ends the dialog; cancelling ends it without the call.
 * The password is not checked here.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { ModalDialogComponent } from '@core/dialogs/modal-dialog.component';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { CampoComponent } from '@shared/formularios/campo.component';

/** The patient proves that the account is theirs before a finger or a face opens it. */
@Component({
  selector: 'pedir-password',
  template: `
    <form novalidate (submit)="$event.preventDefault(); aceptarVincular()">
      <app-campo
        nombre="pass"
        tipo="password"
        autocompletar="current-password"
        [etiqueta]="'Introduce tu contraseña actual' | translate"
        [(valor)]="pass"
      />
      <div class="acciones">
        <button type="button" class="btn btn-outline-primary" (click)="dialogo.end()" translate>Cancelar</button>
        <button type="submit" class="btn btn-default" translate>Guardar</button>
      </div>
    </form>
  `,
  imports: [CampoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PedirPasswordComponent {
  /**
   * An input that holds a function, so it takes two calls: the first reads the input, the second
   * passes the password.
   */
  readonly guardar = input.required<(password: string) => void>();
  protected readonly dialogo = inject(ModalDialogComponent);
  protected readonly pass = signal('');

  protected aceptarVincular(): void {
    // The password is handed over before the dialog ends, so the receiver has it by the time the
    // dialog is gone.
    this.guardar()(this.pass());
    this.dialogo.end();
  }
}
