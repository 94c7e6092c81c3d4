import { afterEveryRender, ElementRef, inject, Injectable, signal, type WritableSignal } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { PersonScope } from '../auth/person-scope';
import { EnvService } from '../config/env.service';

/** Milliseconds. For so long, parts of the page may still arrive above the place to which the patient has returned. */
const SETTLING_TIME = 1_000;
/** In pixels. The header is lower at the top of a page, so the page is a little shorter there than where the patient left it. */
const SHORTER = 8;

/** For a page's own way back, such as the "Volver" of a form that was not saved. Like Back, it leads to where the patient was. */
export const RETURN = 'return';

/** How the patient left each page. */
@Injectable({ providedIn: 'root' })
class PagesLeft {
  /** True when the patient has returned to the page on screen. */
  returns = false;
  /** How far each page was scrolled down, by its address. */
  readonly heights = inject(PersonScope).own(() => new Map<string, number>());
  readonly signals = inject(PersonScope).own(() => new Map<string, WritableSignal<any>>());
  /** How many signals each component has made with `kept`. */
  readonly made = new WeakMap<object, number>();
}

/**
 * A signal that still has its value when the patient returns to the page, for the open tab or the page of a list. A new visit
 * begins with `initial`. Use it for a field of a component, or of a service that a component provides: they make their signals
 * in the same order each time, and so each signal is found again.
 */
export function kept<T>(initial: T): WritableSignal<T> {
  const { returns, signals, made } = inject(PagesLeft);
  const component: HTMLElement = inject(ElementRef).nativeElement;
  const turn = made.get(component) ?? 0;
  made.set(component, turn + 1);
  const key = [inject(Router).url, component.localName, turn].join(' ');
  const value: WritableSignal<T> = (returns && signals().get(key)) || signal(initial);
  signals().set(key, value);
  return value;
}

/** A page to which the patient returns is scrolled to where they left it, as soon as it is long enough again. */
export function watchReturns(): void {
  const router = inject(Router);
  const onPhone = inject(EnvService).isPhoneApp();
  const pages = inject(PagesLeft);
  let height = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const release = () => {
    height = 0;
    clearTimeout(timer);
    timer = undefined;
  };

  // The browser would scroll the page that is still on the screen.
  history.scrollRestoration = 'manual';
  router.events.subscribe((event) => {
    if (event instanceof NavigationStart) {
      pages.heights().set(router.url, scrollY);
      // On a phone, every way home leads back to the tiles.
      pages.returns = !!event.restoredState || router.currentNavigation()?.extras.info === RETURN || (onPhone && event.url === '/inicio');
    }
    if (event instanceof NavigationEnd) {
      release();
      if (pages.returns) height = pages.heights().get(router.url) ?? 0;
    }
  });
  const restore = () => {
    if (!height || document.documentElement.scrollHeight - innerHeight < height - SHORTER) return;
    scrollTo(0, height);
    timer ??= setTimeout(release, SETTLING_TIME);
  };
  afterEveryRender({ read: restore });
  // A patient who is already reading stays there.
  for (const type of ['pointerdown', 'wheel', 'keydown']) addEventListener(type, release, { capture: true, passive: true });
}
