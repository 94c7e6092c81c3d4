import { ChangeDetectionStrategy, Component, computed, inject, input, model, signal } from '@angular/core';
import type { Dgp } from '@core/api/mediciones/tomas.records';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { HelperTomasService } from './helper-tomas.service';

/** A measured value to be typed: `<campo-medicion [dgp]="dgp" [(valor)]="…" />`. It says at once when the value cannot be right. */
@Component({
  selector: 'campo-medicion',
  template: `
    <label class="form-label" [for]="id()">{{ helperTomas.nombre(codigo()) }}</label>
    <input
      #campo
      class="form-control"
      type="text"
      inputmode="decimal"
      autocomplete="off"
      [id]="id()"
      [class.is-invalid]="fallo()"
      [value]="valor() ?? ''"
      [attr.aria-invalid]="!!fallo()"
      [attr.aria-describedby]="id() + '-error'"
      (input)="valor.set(campo.value.trim() || null)"
      (focus)="escribiendo.set(true)"
      (blur)="dejar()"
    />
    <div class="campo__error" role="alert" [id]="id() + '-error'">
      @if (fallo(); as fallo) {
        <p>{{ fallo | translate }}</p>
        @if (!escribiendo()) {
          <p translate>Revísalo. Si es lo que has medido, llama a tu centro de salud.</p>
        }
      }
    </div>
  `,
  imports: [TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'campo' },
})
export class CampoMedicionComponent {
  readonly codigo = input.required<string>();
  readonly id = input.required<string>();
  readonly valor = model.required<Dgp['value']>();

  protected readonly helperTomas = inject(HelperTomasService);
  private readonly dgp = computed((): Dgp => ({ codigo: this.codigo(), value: this.valor() }));
  protected readonly fallo = computed(() => this.helperTomas.fallo(this.dgp()));
  /** Half a number is often too small. */
  protected readonly escribiendo = signal(false);

  /** The patient sees the number that will be sent. */
  protected dejar(): void {
    this.escribiendo.set(false);
    this.valor.set(this.helperTomas.texto(this.dgp()) || null);
  }
}
