import { computed, Injectable, signal } from '@angular/core';

export type Breakpoint = 'xs' | 'sm' | 'md' | 'lg';

const medir = (ancho = window.innerWidth): Breakpoint => (ancho < 768 ? 'xs' : ancho < 992 ? 'sm' : ancho < 1200 ? 'md' : 'lg');

/** The size of the window, for what a style sheet alone cannot lay out. Its answers are signals. */
@Injectable({ providedIn: 'root' })
export class BreakpointService {
  private readonly actual = signal(medir());
  readonly getBreakpoint = this.actual.asReadonly();
  readonly isXS = computed(() => this.actual() === 'xs');
  readonly isTablet = computed(() => this.actual() === 'sm');

  constructor() {
    addEventListener('resize', () => this.actual.set(medir()));
  }
}
