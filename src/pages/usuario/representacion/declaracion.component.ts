import { ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import type { RepresentadoVM } from '@core/api/paciente/representado-vm';
import { Ventana } from '@core/dialogs/dialog.types';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';

/** The declaration that a representative makes before they open a person's record for the first time. */
@Component({
  selector: 'declaracion-representacion',
  template: `
    @let marcada = checkDeclaracion();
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
        <input type="checkbox" campoControl name="checkAut" [checked]="marcada" (change)="checkDeclaracion.set(!marcada)" />
        <span translate>Confirmar declaración</span>
      </label>
    </app-campo>
    <div class="acciones">
      <button type="button" data-back class="btn btn-outline-primary" (click)="cerrar(false)" translate>Cancelar</button>
      <button type="button" class="btn btn-default" [disabled]="!marcada" (click)="cerrar(true)" translate>Confirmar</button>
    </div>
  `,
  imports: [CampoComponent, CampoControlDirective, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeclaracionComponent {
  readonly representado = input.required<RepresentadoVM>();
  /** Null until the patient first touches the checkbox. */
  readonly checkDeclaracion = model<boolean | null>(null);
  readonly ventana = inject<Ventana<{ marcada: boolean | null; confirmada: boolean }>>(Ventana);
  protected readonly sinMarcar = t('Debes marcar el check de confirmación para poder acceder.');

  protected cerrar(confirmada: boolean): void {
    const marcada = this.checkDeclaracion();
    if (marcada || !confirmada) this.ventana.cerrar({ marcada, confirmada });
  }
}
