/*
 * A step that shows the pending notes in one window and then reports the last one. It is due only
 * while there are notes and `tour` is 0. The list in the session is emptied before the window
 * opens, so the step is settled however the window ends.
 */
import { inject } from '@angular/core';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { EnvService } from '@core/config/env.service';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { aceptada } from '@shared/peticiones/carga';
import type { Paso } from './paso';

/** Shows new features once. The server is told about the last note only, and it does not matter if that fails. */
export function mostrarActualizaciones(): Paso {
  const globalService = inject(GlobalService);
  const pacienteService = inject(PacienteService);
  const i18nService = inject(I18nService);
  const envService = inject(EnvService);
  const dialogos = ventanas();

  return {
    toca: ({ actualizaciones, tour }) => actualizaciones.length > 0 && tour === 0,
    async atender() {
      // Notes without `textoEs` are dropped. If none is left, no window opens, and the server is
      // told nothing.
      const notas = globalService.globalData().actualizaciones.filter(({ textoEs }) => textoEs != null);
      globalService.update({ actualizaciones: [] });
      if (!notas.length) return;
      const leidas = await dialogos.avisar(
        import('../ventanas/actualizaciones.component').then((m) => m.ActualizacionesComponent),
        {
          title: await i18nService.inBothLanguages(t('Aviso de nuevas funcionalidades')),
          boton: await i18nService.inBothLanguages(t('Acepto')),
          long: true,
          inputs: { notas },
        },
      );
      const tipo = envService.isPhoneApp() ? 'app' : 'web';
      // With three notes, only the third one's `idVersion` is sent. A failure becomes false,
      // because a rejection here would stop the remaining checks.
      if (leidas) await aceptada(pacienteService.aceptarActualizaciones(notas.at(-1)!.idVersion ?? '', tipo)).catch(() => false);
    },
  };
}
