/*
 * A step that asks for agreement and leaves the outcome to `aceptarOSalir`. `condiciones` goes
 * from 1 to 2 only after the server has accepted. A window closed without an answer leaves it at
 * 1, so the step stays due and the later checks wait.
 */
import { inject } from '@angular/core';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { ventanas } from '@core/dialogs/ventanas';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import type { Paso } from './paso';
import { aceptarOSalir } from './aceptar-o-salir';

/** Shows the conditions of use in both languages, to every patient. */
export function aceptarCondiciones(): Paso {
  const pacienteService = inject(PacienteService);
  const i18nService = inject(I18nService);
  const dialogos = ventanas();
  const responder = aceptarOSalir();

  return {
    toca: ({ condiciones }) => condiciones === 1,
    async atender() {
      const respuesta = await dialogos.preguntar(
        import('../ventanas/condiciones.component').then((m) => m.CondicionesComponent),
        {
          title: await i18nService.inBothLanguages(t('Condiciones de uso')),
          respuestas: { salir: await i18nService.inBothLanguages(t('Salir')), acepta: await i18nService.inBothLanguages(t('Acepto')) },
          long: true,
        },
      );
      // The request is built for any answer, but `responder` uses it only after 'acepta'.
      await responder(respuesta, pacienteService.aceptarCondiciones(), { condiciones: 2 });
    },
  };
}
