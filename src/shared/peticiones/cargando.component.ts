import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslateDirective } from '@core/texts/translate';

/**
 * `<app-cargando />`: what turns where something is on its way, and says so to a screen reader. What it holds is shown with it.
 * Inside something that is a status already, give it `role="none"`.
 */
@Component({
  selector: 'app-cargando',
  template: `
    <span class="cargando"></span>
    <span class="visually-hidden" translate>Cargando</span>
    <ng-content />
  `,
  styles: `
    /* The hidden word stays inside whatever scrolls around it. */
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
  /** Without the room around it that stands in for a block of the page. */
  readonly suelto = input(false, { transform: booleanAttribute });
}
