import { ChangeDetectionStrategy, Component, inject, input, type WritableSignal } from '@angular/core';
import type { RepresentadoVM } from '@core/api/paciente/representado-vm';
import { ModalDialogComponent } from '@core/dialogs/modal-dialog.component';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';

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
    <app-campo nombre="checkAut" [errores]="marcada === false ? sinMarcar : null">
      <label class="opcion">
        <input type="checkbox" campoControl name="checkAut" [checked]="marcada" (change)="checkDeclaracion().set(!marcada)" />
        <span translate>Confirmar declaración</span>
      </label>
    </app-campo>
    <div class="acciones">
      <button type="button" class="btn btn-outline-primary" (click)="dialogo.end()" translate>Cancelar</button>
      <button type="button" class="btn btn-default" [disabled]="!marcada" (click)="declarar()" translate>Confirmar</button>
    </div>
  `,
  imports: [CampoComponent, CampoControlDirective, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeclaracionComponent {
  readonly representado = input.required<RepresentadoVM>();
  /** Null until the box is first touched. */
  readonly checkDeclaracion = input.required<WritableSignal<boolean | null>>();
  readonly confirmar = input.required<() => void>();
  protected readonly dialogo = inject(ModalDialogComponent);
  protected readonly sinMarcar = t('Debes marcar el check de confirmación para poder acceder.');

  protected declarar(): void {
    if (!this.checkDeclaracion()()) return;
    this.dialogo.end();
    this.confirmar()();
  }
}
