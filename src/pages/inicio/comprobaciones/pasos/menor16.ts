import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import type { Paso } from './paso';
import { irACambioPass } from './desvios';

/**
 * Warns a minor who will soon turn 16, and nobody who acts for them. -1 days means that the day has passed, and that the
 * password is no longer valid.
 */
export function avisarMenor16(): Paso {
  const globalService = inject(GlobalService);
  const router = inject(Router);
  const dialogos = ventanas();

  return {
    toca: ({ menor16, limitarRepresentado }) => !!menor16 && !limitarRepresentado,
    async atender() {
      const dias = globalService.globalData().menor16!;
      globalService.update({ menor16: null });
      const avisos = import('../ventanas/avisos');
      if (dias !== -1) {
        const aviso = avisos.then((m) => m.Menor16Component);
        return void (await dialogos.avisar(aviso, { title: t('Menor 16 años'), inputs: { dias } }));
      }
      const respuesta = await dialogos.preguntar(
        avisos.then((m) => m.Menor16CambioPassComponent),
        { title: t('Atención'), respuestas: { no: t('Cerrar'), cambiar: t('Cambiar contraseña') } },
      );
      if (respuesta === 'cambiar') await irACambioPass(router);
    },
  };
}
