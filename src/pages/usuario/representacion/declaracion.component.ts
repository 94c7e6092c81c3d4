import { ChangeDetectionStrategy, Component, inject, input, type WritableSignal } from '@angular/core';
import type { RepresentadoVM } from '@core/api/paciente/representado-vm';
import { ModalDialogComponent } from '@core/dialogs/modal-dialog.component';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';

/** What a representative declares before entering somebody's records for the first time. */
@Component({
  selector: 'declaracion-representacion',
  template: `
    @let marcada = checkDeclaracion()();
    <p>
      <strong translate>DECLARO</strong>&nbsp;
      <span translate>bajo mi responsabilidad, que he realizado el trámite de solicitud para representar en Velmora a:</span>
    </p>
    <p>
      <strong>{{ representado().nombre }} {{ representado().apellidos }}</strong>
      <br />
      <strong>{{ 'KELNU' | translate }}: {{ representado().kelnu }}</strong>
    </p>
    <p translate>y que los datos y documentos presentados en la solicitud de representación son verídicos.</p>
    <label class="opcion">
      <input
        type="checkbox"
        class="form-check-input"
        name="checkAut"
        aria-describedby="checkAut-error"
        [checked]="marcada"
        (change)="checkDeclaracion().set(!marcada)"
      />
      <span translate>Confirmar declaración</span>
    </label>
    <div class="campo__error" role="alert" id="checkAut-error">
      @if (marcada === false) {
        <p translate>Debes marcar el check de confirmación para poder acceder.</p>
      }
    </div>
    <div class="acciones">
      <button type="button" class="btn btn-outline-primary" (click)="dialogo.end()" translate>Cancelar</button>
      <button type="button" class="btn btn-default" [disabled]="!marcada" (click)="dialogo.end(); confirmar()()" translate>Confirmar</button>
    </div>
  `,
  imports: [TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeclaracionComponent {
  readonly representado = input.required<RepresentadoVM>();
  /** Null until the box is first touched. */
  readonly checkDeclaracion = input.required<WritableSignal<boolean | null>>();
  readonly confirmar = input.required<() => void>();
  protected readonly dialogo = inject(ModalDialogComponent);
}
