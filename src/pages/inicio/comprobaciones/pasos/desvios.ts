import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import type { Paso } from './paso';

// The steps that lead to another page.

export const irACambioPass = (router: Router) => router.navigate(['/usuario/password'], { queryParams: { hideDialog: true } });

export function cambioPass(): Paso {
  const router = inject(Router);
  return { toca: ({ cambioPass }) => cambioPass === 1, atender: () => irACambioPass(router) };
}

export function irAEncuesta(): Paso {
  const router = inject(Router);
  return { toca: ({ encuesta }) => encuesta === 1, atender: () => router.navigateByUrl('/encuesta') };
}

/** A phone has no room for the tour. The tour itself marks that the patient has seen it. */
export function irATour(): Paso {
  const breakpointService = inject(BreakpointService);
  const router = inject(Router);

  return {
    toca: ({ tour }) => tour === 1 && !breakpointService.isXS(),
    atender: () => router.navigateByUrl('/tour'),
  };
}

/**
 * Leads to the page of the notice that the patient has pressed. A notice without a page, or with a page that the patient may
 * not see, leads nowhere.
 */
export function abrirNotificacion(): Paso {
  const globalService = inject(GlobalService);
  const router = inject(Router);
  const dialogos = ventanas();

  return {
    toca: ({ redirectNotif }) => !!redirectNotif,
    async atender() {
      const rutas = await dialogos.traer(import('@core/device/notification-routes'));
      const ruta = rutas?.notificationRoute(globalService.globalData().redirectNotif);
      globalService.update({ redirectNotif: 0 });
      if (ruta) await router.navigateByUrl(`/${ruta}`);
    },
  };
}
