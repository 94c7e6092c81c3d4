import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Escena } from './escena';

/** Draws a page from its pictures, at any width. The page has its final size before the pictures arrive. */
@Component({
  selector: 'tour-escena',
  template: `
    @let e = escena();
    @let carga = pronto() ? 'eager' : 'lazy';
    @if (e.fondo) {
      <img class="tour__fondo" alt="" [attr.loading]="carga" [src]="carpeta + e.fondo" />
    }
    @for (foto of e.fotos; track foto.fichero) {
      @let paso = step() && foto.paso;
      <img
        alt=""
        [attr.id]="paso ? 'step' + paso : null"
        [class.touranchor--is-active]="paso && paso === step()"
        [style.left.%]="(100 * foto.x) / e.ancho"
        [style.top.%]="(100 * foto.y) / e.alto"
        [style.width.%]="(100 * foto.ancho) / e.ancho"
        [style.height.%]="(100 * foto.alto) / e.alto"
        [attr.loading]="carga"
        [src]="carpeta + foto.fichero"
      />
    }
  `,
  host: {
    '[style.aspect-ratio]': 'escena().ancho / escena().alto',
    '[style.border-image-source]': `escena().fondo ? null : 'url(' + carpeta + escena().fotos[0].fichero + ')'`,
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EscenaComponent {
  readonly escena = input.required<Escena>();
  /** The step on screen. Without one, no picture is an anchor. */
  readonly step = input<number>();
  /** True when the scene will show soon, so that its pictures load now. */
  readonly pronto = input(false);

  protected readonly carpeta = './images/tour/';
}
