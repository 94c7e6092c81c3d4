import { computed, inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter, map } from 'rxjs';
import { GlobalService } from '@core/session/global.service';

/**
 * True while the patient must answer or postpone the survey: the frame then leads nowhere else. On any other page, for
 * example one opened from a notice, the whole frame is there. From there, the home page leads back to the survey.
 */
export function encuestaEnPantalla(): Signal<boolean> {
  const router = inject(Router);
  const { globalData } = inject(GlobalService);
  const llegadas = router.events.pipe(
    filter((event) => event instanceof NavigationEnd),
    map((event) => event.urlAfterRedirects),
  );
  const ruta = toSignal(llegadas, { initialValue: router.url });
  return computed(() => globalData().encuesta === 1 && /^\/?(inicio|encuesta)?(\?|$)/.test(ruta()));
}
