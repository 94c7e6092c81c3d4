import { ChangeDetectionStrategy, Component, computed, inject, input, model, signal } from '@angular/core';
import type { Dgp } from '@core/api/mediciones/tomas.records';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import { HelperTomasService } from './helper-tomas.service';

/** A measured value to be typed: `<campo-medicion [dgp]="dgp" [(valor)]="…" />`. It says at once when the value cannot be right. */
@Component({
  selector: 'campo-medicion',
  template: `
    <app-campo [nombre]="id()" [etiqueta]="helperTomas.nombre(codigo())" [errores]="errores()">
      <input
        #caja
        campoControl
        type="text"
        inputmode="decimal"
        autocomplete="off"
        [value]="valor() ?? ''"
        (input)="valor.set(caja.value.trim() || null)"
        (focus)="escribiendo.set(true)"
        (blur)="dejar()"
      />
    </app-campo>
  `,
  imports: [CampoComponent, CampoControlDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CampoMedicionComponent {
  readonly codigo = input.required<string>();
  readonly id = input.required<string>();
  readonly valor = model.required<Dgp['value']>();

  protected readonly helperTomas = inject(HelperTomasService);
  private readonly dgp = computed((): Dgp => ({ codigo: this.codigo(), value: this.valor() }));
  protected readonly errores = computed(() => {
    const fallo = this.helperTomas.fallo(this.dgp());
    return fallo && !this.escribiendo() ? [fallo, t('Revísalo. Si es lo que has medido, llama a tu centro de salud.')] : fallo;
  });
  /** Half a number is often too small. */
  protected readonly escribiendo = signal(false);

  /** The patient sees the number that will be sent. */
  protected dejar(): void {
    this.escribiendo.set(false);
    this.valor.set(this.helperTomas.texto(this.dgp()) || null);
  }
}
