import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import type { Campo } from '../campo';
import { CampoComponent } from '../campo.component';

/** The patient's own text, and how many characters are left for it. */
@Component({
  selector: 'campo-descripcion',
  template: `
    <app-campo nombre="descripcion" obligatorio contador [etiqueta]="etiqueta()" [filas]="5" [maximo]="carMax" [campo]="campo()">
      <small campoNota>{{ 'Máximo' | translate }} {{ carMax }} {{ 'caracteres' | translate }}</small>
    </app-campo>
  `,
  styles: 'small { display: block; margin: -0.25rem 0 0.5rem; }',
  imports: [CampoComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CampoDescripcionComponent {
  readonly etiqueta = input.required<string>();
  readonly campo = input.required<Campo>();

  protected readonly carMax = 2000;
}
