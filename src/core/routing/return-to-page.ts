import { afterEveryRender, inject } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { PersonScope } from '../auth/person-scope';
import { EnvService } from '../config/env.service';

/** Milliseconds. For so long, parts of the page may still arrive above the place to which the patient has returned. */
const SETTLING_TIME = 1_000;

/** A page to which the patient returns is where they left it, as soon as it is long enough again. */
export function watchReturns(): void {
  const router = inject(Router);
  const onPhone = inject(EnvService).isPhoneApp();
  /** How far each page was scrolled down when the patient left it. */
  const heights = inject(PersonScope).own(() => new Map<string, number>());
  let returns = false;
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
      heights().set(router.url, scrollY);
      // On a phone, every way home leads back to the tiles.
      returns = !!event.restoredState || (onPhone && event.url === '/inicio');
    }
    if (event instanceof NavigationEnd) {
      release();
      if (returns) height = heights().get(router.url) ?? 0;
    }
  });
  const restore = () => {
    if (!height || document.documentElement.scrollHeight - innerHeight < height) return;
    scrollTo(0, height);
    timer ??= setTimeout(release, SETTLING_TIME);
  };
  afterEveryRender({ read: restore });
  // A patient who is already reading stays there.
  for (const type of ['pointerdown', 'wheel', 'keydown']) addEventListener(type, release, { capture: true, passive: true });
}
