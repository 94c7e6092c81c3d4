import { ChangeDetectionStrategy, Component, inject, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ModalDialogComponent } from '@core/dialogs/modal-dialog.component';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective } from '@core/texts/translate';
import { esCorreo } from '../formularios/validadores';

/**
 * In a window: a document that goes to the patient's address, or is read at once. What the element holds explains it.
 *
 *     <documento-por-correo (enviar)="enviarA($event)" (ver)="abrir()"><p translate>Puedes enviar …</p></documento-por-correo>
 */
@Component({
  selector: 'documento-por-correo',
  templateUrl: './documento-por-correo.component.html',
  imports: [FormsModule, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentoPorCorreoComponent {
  /** The address. */
  readonly enviar = output<string>();
  readonly ver = output();

  protected readonly dialogo = inject(ModalDialogComponent);
  protected readonly formCorreo = signal(inject(GlobalService).globalData().email ?? '');
  /** An address on record is changed with the patient's data, not here; one that is no address can only be put right. */
  protected readonly registrado = esCorreo(this.formCorreo());
}
