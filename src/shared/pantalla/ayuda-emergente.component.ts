import { booleanAttribute, ChangeDetectionStrategy, Component, input, signal } from '@angular/core';

let ultima = 0;

/** Safari 16 and Chrome 111 to 113 have no popovers. */
const hayPopover = () => 'popover' in HTMLElement.prototype;

/**
 * `<ayuda-emergente [etiqueta]="'Cita no presencial' | translate">No tienes que acudir…</ayuda-emergente>`
 * A button that shows an explanation. The browser closes the explanation at Escape, or at a click anywhere else. A browser
 * without popovers shows it under the button, until the next touch on the button.
 * `soloIcono` hides the label where there is no room for it; `imagen` replaces the "i" icon.
 */
@Component({
  selector: 'ayuda-emergente',
  template: `
    <button
      #boton
      type="button"
      class="ayuda__boton"
      [class.icon-info-circled]="!imagen()"
      [attr.popovertarget]="id"
      [attr.aria-expanded]="abierta()"
      (click)="popover || abierta.set(!abierta())"
    >
      @if (imagen(); as imagen) {
        <img [src]="imagen" alt="" />
      }
      <span [class.visually-hidden]="soloIcono()">{{ etiqueta() }}</span>
    </button>
    <div popover class="ayuda" [id]="id" [hidden]="!popover && !abierta()" [style.position-area]="sitio()" (beforetoggle)="colocar(boton, $event)">
      <ng-content />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AyudaEmergenteComponent {
  readonly etiqueta = input.required<string>();
  readonly soloIcono = input(false, { transform: booleanAttribute });
  readonly imagen = input<string>();
  protected readonly id = `ayuda-${++ultima}`;
  protected readonly popover = hayPopover();
  protected readonly abierta = signal(false);
  protected readonly sitio = signal('');

  /** Places the explanation above or below the button, to the left or to the right: where there is most room. */
  protected colocar(boton: HTMLElement, { newState }: ToggleEvent): void {
    this.abierta.set(newState === 'open');
    const { top, bottom, left, right } = boton.getBoundingClientRect();
    const { clientWidth, clientHeight } = document.documentElement;
    this.sitio.set(`${top > clientHeight - bottom ? 'top' : 'bottom'} span-${left > clientWidth - right ? 'left' : 'right'}`);
  }
}
