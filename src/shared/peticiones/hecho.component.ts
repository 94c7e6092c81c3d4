import { afterRenderEffect, ChangeDetectionStrategy, Component, ElementRef, input, viewChild } from '@angular/core';
import { giveFocusToPage } from '@core/dialogs/app-focus';
import { TranslatePipe } from '@core/texts/translate';

/**
 * `<app-hecho [texto]="hecho()" />`: tells how a change has ended, on the page itself. The pressed button has often
 * disappeared with the change, so the focus moves here. A screen reader then reads the outcome, and the patient continues
 * from here.
 */
@Component({
  selector: 'app-hecho',
  template: `
    @if (texto(); as texto) {
      <p #linea class="aviso aviso--exito icon-check" tabindex="-1">{{ texto | translate }}</p>
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HechoComponent {
  readonly texto = input.required<string>();
  private readonly linea = viewChild<ElementRef<HTMLElement>>('linea');

  constructor() {
    afterRenderEffect(() => {
      const linea = this.linea()?.nativeElement;
      if (linea) giveFocusToPage(() => linea.focus());
    });
  }
}
