import { inject } from '@angular/core';
import { GlobalService } from '@core/session/global.service';
import type { PruebaVideoService } from '../video/prueba-video.service';
import type { Paso } from './paso';

/** Starts the test of the device. The other checks do not wait for it. */
export function comprobarVideo(pruebaVideo: PruebaVideoService): Paso {
  const globalService = inject(GlobalService);

  return {
    toca: ({ checkVideollamadas }) => checkVideollamadas,
    async atender() {
      globalService.update({ checkVideollamadas: false });
      void pruebaVideo.compruebaVideoconsulta();
    },
  };
}
