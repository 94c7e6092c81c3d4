import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

let ultima = 0;

/**
 * `<ayuda-emergente [etiqueta]="'Cita no presencial' | translate">No tienes que acudir…</ayuda-emergente>`
 * An explanation at a touch. The browser closes it at Escape, or at a click anywhere else.
 * `soloIcono` where there is no room for its words, `imagen` for another picture than the "i".
 */
@Component({
  selector: 'ayuda-emergente',
  template: `
    <button type="button" class="ayuda__boton" [class.icon-info-circled]="!imagen()" [attr.popovertarget]="id">
      @if (imagen(); as imagen) {
        <img [src]="imagen" alt="" />
      }
      <span [class.visually-hidden]="soloIcono()">{{ etiqueta() }}</span>
    </button>
    <div popover class="ayuda" [id]="id"><ng-content /></div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AyudaEmergenteComponent {
  readonly etiqueta = input.required<string>();
  readonly soloIcono = input(false, { transform: booleanAttribute });
  readonly imagen = input<string>();
  protected readonly id = `ayuda-${++ultima}`;
}
