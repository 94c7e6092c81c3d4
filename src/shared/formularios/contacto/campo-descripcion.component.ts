import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';

/** What the patient has to say, and how much room is left for it. */
@Component({
  selector: 'campo-descripcion',
  template: `
    <label class="form-label" for="descripcion">
      <span class="obligatorio">{{ etiqueta() }}</span>&ngsp;<small
        ><span translate>Máximo</span> {{ carMax }} <span translate>caracteres</span></small
      >
    </label>
    <textarea
      #caja
      id="descripcion"
      name="descripcion"
      class="form-control"
      rows="5"
      cols="45"
      aria-describedby="descripcion-error descripcion-restantes"
      [attr.maxlength]="carMax"
      [attr.aria-invalid]="error() ? true : null"
      [class.is-invalid]="error()"
      [value]="texto()"
      (input)="texto.set(caja.value)"
    ></textarea>
    <p class="campo__error" id="descripcion-error" role="alert">{{ error() | translate }}</p>
    <div class="campo__ayuda" id="descripcion-restantes"><span translate>Caracteres restantes:</span> {{ carRes() }}</div>
  `,
  imports: [TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'campo' },
})
export class CampoDescripcionComponent {
  readonly etiqueta = input.required<string>();
  readonly error = input<string | null>();
  readonly texto = model('');

  protected readonly carMax = 2000;
  protected readonly carRes = computed(() => this.carMax - this.texto().length);
}
