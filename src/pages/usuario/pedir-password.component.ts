import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Ventana } from '@core/dialogs/dialog.types';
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
        <button type="button" class="btn btn-outline-primary" (click)="ventana.cerrar()" translate>Cancelar</button>
        <button type="submit" class="btn btn-default" translate>Guardar</button>
      </div>
    </form>
  `,
  imports: [CampoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PedirPasswordComponent {
  readonly ventana = inject<Ventana<string>>(Ventana);
  protected readonly pass = signal('');
  protected readonly aceptarVincular = () => this.ventana.cerrar(this.pass());
}
