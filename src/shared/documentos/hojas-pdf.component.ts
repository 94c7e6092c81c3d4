import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** The pages of a document on paper, a sheet each. */
@Component({
  selector: 'hojas-pdf',
  template: `
    @for (hoja of hojas(); track $index) {
      <div class="hoja-pdf"><img [src]="hoja" [alt]="titulo()" /></div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HojasPdfComponent {
  readonly hojas = input.required<readonly string[]>();
  readonly titulo = input.required<string>();
}
