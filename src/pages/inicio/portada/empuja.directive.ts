import { DestroyRef, Directive, effect, ElementRef, inject, input } from '@angular/core';
import { PULSANDO } from '@shared/formularios/pulsacion';
import { cabecera, comportamiento } from '@shared/pantalla/desplazar';

const RITMO = { duration: 300, easing: 'ease-out' };

/**
 * `<section [empuja]="lista">`: when this section grows, it opens slowly and pushes the list down slowly, so that the patient
 * can go on reading. The list stands still under a finger.
 */
@Directive({ selector: '[empuja]' })
export class EmpujaDirective {
  readonly empuja = input.required<HTMLElement>();

  constructor() {
    const elemento: HTMLElement = inject(ElementRef).nativeElement;
    let alto = Infinity;
    const medida = new ResizeObserver(() => (alto = elemento.offsetHeight));
    // `medida` is too late to start the movement: it runs one frame after the list has jumped.
    const contenido = new MutationObserver(() => {
      if (alto === Infinity || comportamiento() !== 'smooth') return;
      const crecido = elemento.offsetHeight - alto;
      if (crecido <= 0) return;
      alto += crecido;
      // When this section is out of sight, the list does not move: every browser but Safari scrolls by what has grown.
      if (elemento.getBoundingClientRect().bottom - crecido <= cabecera() && CSS.supports('overflow-anchor', 'auto')) return;
      // If the list is still moving, it continues from where it is.
      const lista = this.empuja();
      const camino = crecido - new DOMMatrix(getComputedStyle(lista).transform).f;
      lista.getAnimations().forEach((anterior) => anterior.cancel());
      lista.animate({ transform: [`translateY(${-camino}px)`, 'none'] }, RITMO);
      elemento.animate({ clipPath: [`inset(0 0 ${camino}px)`, 'inset(0)'] }, RITMO);
    });
    const pulsando = inject(PULSANDO);
    effect(() => {
      const seguir = pulsando() ? 'pause' : 'play';
      for (const cada of [elemento, this.empuja()]) cada.getAnimations().forEach((movimiento) => movimiento[seguir]());
    });
    medida.observe(elemento);
    contenido.observe(elemento, { childList: true, subtree: true });
    inject(DestroyRef).onDestroy(() => [medida, contenido].forEach((observer) => observer.disconnect()));
  }
}
