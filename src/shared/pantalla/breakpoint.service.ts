import { computed, Injectable, signal } from '@angular/core';

export type Breakpoint = 'xs' | 'sm' | 'md' | 'lg';

const medir = (ancho: number): Breakpoint => (ancho < 768 ? 'xs' : ancho < 992 ? 'sm' : ancho < 1200 ? 'md' : 'lg');

/** The size of the window, for what a style sheet alone cannot lay out. Its answers are signals. */
@Injectable({ providedIn: 'root' })
export class BreakpointService {
  private readonly ancho = signal(innerWidth);
  readonly getBreakpoint = computed(() => medir(this.ancho()));
  /** The narrow end of "xs", where style sheets lay out for a phone. */
  readonly isPhone = computed(() => this.ancho() < 576);
  readonly isXS = computed(() => this.getBreakpoint() === 'xs');
  readonly isTablet = computed(() => this.getBreakpoint() === 'sm');

  constructor() {
    addEventListener('resize', () => this.ancho.set(innerWidth));
  }
}
