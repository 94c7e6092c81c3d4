import { DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';
import { comportamiento } from '@shared/pantalla/desplazar';

const RITMO = { duration: 300, easing: 'ease-out' };

/** `<section [empuja]="lista">`: when it grows, it unrolls and slides the list down, so that the eye keeps what it was reading. */
@Directive({ selector: '[empuja]' })
export class EmpujaDirective {
  readonly empuja = input.required<HTMLElement>();

  constructor() {
    const elemento: HTMLElement = inject(ElementRef).nativeElement;
    let alto = Infinity;
    const medida = new ResizeObserver(() => (alto = elemento.offsetHeight));
    // The slide cannot begin in `medida`: that speaks only after the list has jumped, a frame too late.
    const contenido = new MutationObserver(() => {
      if (alto === Infinity || comportamiento() !== 'smooth') return;
      const crecido = elemento.offsetHeight - alto;
      if (crecido <= 0) return;
      alto += crecido;
      // A slide that is still under way goes on from where it is.
      const lista = this.empuja();
      const camino = crecido - new DOMMatrix(getComputedStyle(lista).transform).f;
      lista.getAnimations().forEach((anterior) => anterior.cancel());
      lista.animate({ transform: [`translateY(${-camino}px)`, 'none'] }, RITMO);
      elemento.animate({ clipPath: [`inset(0 0 ${camino}px)`, 'inset(0)'] }, RITMO);
    });
    medida.observe(elemento);
    contenido.observe(elemento, { childList: true, subtree: true });
    inject(DestroyRef).onDestroy(() => [medida, contenido].forEach((observer) => observer.disconnect()));
  }
}
