import { ChangeDetectionStrategy, Component, input } from '@angular/core';

let ultima = 0;

/**
 * `<ayuda-emergente [etiqueta]="'Cita no presencial' | translate">No tienes que acudir…</ayuda-emergente>`
 * An explanation at a touch. The browser closes it at Escape, or at a click anywhere else.
 */
@Component({
  selector: 'ayuda-emergente',
  template: `
    <button type="button" class="ayuda__boton icon-info-circled" [attr.popovertarget]="id">{{ etiqueta() }}</button>
    <div popover class="ayuda" [id]="id"><ng-content /></div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AyudaEmergenteComponent {
  readonly etiqueta = input.required<string>();
  protected readonly id = `ayuda-${++ultima}`;
}
