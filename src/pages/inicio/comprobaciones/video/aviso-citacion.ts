import { inject } from '@angular/core';
import { Router } from '@angular/router';
import type { Cita } from '@core/api/citas/cita';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { rutaSala } from '@shared/videoconsulta/ruta-sala';

/** Offers to join today's video consultation, where there is one. */
export function avisoCitacion() {
  const globalService = inject(GlobalService);
  const router = inject(Router);
  const dialogos = ventanas();

  return async (cita: Cita | undefined): Promise<void> => {
    if (!cita || !globalService.globalData().avisoVideollamadas) return;
    const respuesta = await dialogos.preguntar(
      import('./aviso-citacion.component').then((m) => m.AvisoCitacionComponent),
      {
        title: t('Aviso citación'),
        respuestas: { no: t('Más tarde'), iniciar: t('Iniciar ahora') },
        clases: { iniciar: 'btn btn-default icon-phone' },
        inputs: { cita },
      },
    );
    if (respuesta === 'iniciar') void router.navigate(rutaSala(cita));
  };
}
