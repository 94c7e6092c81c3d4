/*
 * A step that asks whether to restore the account or leave, and passes the answer to
 * `aceptarOSalir`. It is due while there is a deletion date and the sign-in used the matching kind
 * of credential. That date, shown in the window, also keeps the step due until it is removed.
 */
import { inject } from '@angular/core';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { CredencialAcceso } from '@core/config/app-constants';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import type { Paso } from './paso';
import { aceptarOSalir } from './aceptar-o-salir';

/** Offers to restore a deleted account, when the patient signs in with a certificate. */
export function reactivarUsuario(): Paso {
  const globalService = inject(GlobalService);
  const pacienteService = inject(PacienteService);
  const dialogos = ventanas();
  const responder = aceptarOSalir();

  return {
    toca: ({ fechaEliminacion, credencialAcceso }) => !!fechaEliminacion && credencialAcceso === CredencialAcceso.certificadoOEquivalente,
    async atender() {
      const respuesta = await dialogos.preguntar(
        import('../ventanas/avisos').then((m) => m.ReactivarComponent),
        {
          title: t('Reactivar usuario'),
          respuestas: { salir: t('Salir'), acepta: t('Reactivar') },
          inputs: { fecha: globalService.globalData().fechaEliminacion! },
        },
      );
      // The date becomes null only if the server accepts. After a failure or no answer it stays,
      // and the checks stop here until the next arrival.
      await responder(respuesta, pacienteService.reactivarUsuario(), { fechaEliminacion: null });
    },
  };
}
