import { Directive, ElementRef, inject, output } from '@angular/core';

/** The minimum length of a swipe to the side, in pixels, and how much of it may go up or down. */
const RECORRIDO = 60;
const DESVIO = 0.5;

/**
 * `(swipe)="mover($event)"`: 1 for a swipe to the left, which means "next", and -1 for a swipe to the right.
 * If one element with `swipe` lies inside another, only the inner one reacts.
 */
@Directive({ selector: '[swipe]', host: { 'data-swipe': '', '(touchstart)': 'empezar($event)', '(touchend)': 'terminar($event)' } })
export class SwipeDirective {
  readonly swipe = output<1 | -1>();
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private inicio: Touch | null = null;

  protected empezar({ touches, target }: TouchEvent): void {
    const esSuyo = (target as HTMLElement).closest('[data-swipe]') === this.element;
    this.inicio = esSuyo && touches.length === 1 && !this.seDesplaza(target as HTMLElement) ? touches[0] : null;
  }

  protected terminar({ changedTouches: [fin] }: TouchEvent): void {
    if (!this.inicio) return;
    const x = this.inicio.clientX - fin.clientX;
    const y = this.inicio.clientY - fin.clientY;
    if (Math.abs(x) >= RECORRIDO && Math.abs(y) <= Math.abs(x) * DESVIO) this.swipe.emit(x > 0 ? 1 : -1);
  }

  /** In a wide table, a finger scrolls the table instead. */
  private seDesplaza(target: HTMLElement | null): boolean {
    if (!target || target === this.element) return false;
    return (target.scrollWidth > target.clientWidth && getComputedStyle(target).overflowX !== 'visible') || this.seDesplaza(target.parentElement);
  }
}
