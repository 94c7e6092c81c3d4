import { afterEveryRender, inject } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { PersonScope } from '../auth/person-scope';
import { EnvService } from '../config/env.service';

/** Milliseconds in which the parts of a page arrive that are above the place. */
const ASENTARSE = 1_000;

/** A page to which the patient returns is where they left it, as soon as it is long enough again. */
export function watchReturns(): void {
  const router = inject(Router);
  const enMovil = inject(EnvService).isPhoneApp();
  /** How far each page was scrolled down when the patient left it. */
  const alturas = inject(PersonScope).own(() => new Map<string, number>());
  let vuelve = false;
  let altura = 0;
  let fin: ReturnType<typeof setTimeout> | undefined;
  const soltar = () => {
    altura = 0;
    clearTimeout(fin);
    fin = undefined;
  };

  // The browser would scroll the page that is still on the screen.
  history.scrollRestoration = 'manual';
  router.events.subscribe((event) => {
    if (event instanceof NavigationStart) {
      alturas().set(router.url, scrollY);
      // On a phone, every way home leads back to the tiles.
      vuelve = !!event.restoredState || (enMovil && event.url === '/inicio');
    }
    if (event instanceof NavigationEnd) {
      soltar();
      if (vuelve) altura = alturas().get(router.url) ?? 0;
    }
  });
  const volver = () => {
    if (!altura || document.documentElement.scrollHeight - innerHeight < altura) return;
    scrollTo(0, altura);
    fin ??= setTimeout(soltar, ASENTARSE);
  };
  afterEveryRender({ read: volver });
  // A patient who is already reading stays there.
  for (const type of ['pointerdown', 'wheel', 'keydown']) addEventListener(type, soltar, { capture: true, passive: true });
}
