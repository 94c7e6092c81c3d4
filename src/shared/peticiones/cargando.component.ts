import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslateDirective } from '@core/texts/translate';

/**
 * `<app-cargando />`: the sign that something is loading. A screen reader reads it too. The element's own content is
 * beside it. Inside an element that is a status already, give it `role="none"`.
 */
@Component({
  selector: 'app-cargando',
  template: `
    <span class="cargando"></span>
    <span class="visually-hidden" translate>Cargando</span>
    <ng-content />
  `,
  styles: `
    /* Keeps the hidden word inside the element that scrolls around it. */
    :host {
      position: relative;
    }

    :host(.vacio) {
      display: block;
    }
  `,
  imports: [TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'status', '[class.vacio]': '!suelto()' },
})
export class CargandoComponent {
  /** Leaves out the space around the sign. That space is for when the sign replaces a whole block of the page. */
  readonly suelto = input(false, { transform: booleanAttribute });
}
