import { computed, Injectable, signal } from '@angular/core';

export type Breakpoint = 'xs' | 'sm' | 'md' | 'lg';

const medir = (ancho: number): Breakpoint => (ancho < 768 ? 'xs' : ancho < 992 ? 'sm' : ancho < 1200 ? 'md' : 'lg');

/** The size of the window, for layouts that a style sheet alone cannot make. All its values are signals. */
@Injectable({ providedIn: 'root' })
export class BreakpointService {
  private readonly ancho = signal(innerWidth);
  readonly getBreakpoint = computed(() => medir(this.ancho()));
  /** The narrow part of "xs", in which the style sheets use the phone's layout. */
  readonly isPhone = computed(() => this.ancho() < 576);
  readonly isXS = computed(() => this.getBreakpoint() === 'xs');
  readonly isTablet = computed(() => this.getBreakpoint() === 'sm');

  constructor() {
    addEventListener('resize', () => this.ancho.set(innerWidth));
  }
}
