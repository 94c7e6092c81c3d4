/*
 * A step for the phone app that settles whether notices are wanted. The push service is loaded
 * only here, when it is needed. The question comes only if no choice is recorded and the
 * permission check succeeds; a recorded yes goes straight to listening.
 */
import { inject, Injector } from '@angular/core';
import { EnvService } from '@core/config/env.service';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import type { Paso } from './paso';

/** On a phone, asks the patient once whether they want notices, and then listens for them. */
export function gestionaNotificaciones(): Paso {
  const globalService = inject(GlobalService);
  const envService = inject(EnvService);
  const injector = inject(Injector);
  const dialogos = ventanas();

  return {
    toca: ({ checkPushNotifications }) => envService.isPhoneApp() && checkPushNotifications,
    async atender() {
      // Cleared first, so the step does not block the others if the service cannot be loaded.
      globalService.update({ checkPushNotifications: false });
      const servicio = await dialogos.traer(import('@core/device/push-notifications.service'));
      if (!servicio) return;
      const push = injector.get(servicio.PushNotificationsService);
      // Only success or rejection counts here, not the value that the check resolves to.
      const permitidas = () =>
        push.checkPermissionNotifications().then(
          () => true,
          () => false,
        );
      if (globalService.globalData().notificaciones == null && (await permitidas())) {
        const respuesta = await dialogos.preguntar(
          import('../ventanas/avisos').then((m) => m.NotificacionesComponent),
          { title: t('Notificaciones'), respuestas: { no: t('Cancelar'), si: t('Aceptar') } },
        );
        if (respuesta === 'si') return void push.turnOn();
        // Closing the window without an answer records nothing, so the choice stays open.
        if (respuesta) globalService.update({ notificaciones: false });
      }
      if (globalService.globalData().notificaciones) void push.initNotifications();
    },
  };
}
