import { inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { AuthenticationService } from '@core/session/authentication.service';
import type { GlobalData } from '@core/session/global-data';
import { GlobalService } from '@core/session/global.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { aceptada } from '@shared/peticiones/carga';
import { envio } from '@shared/peticiones/envio';

/** A patient who does not agree is signed out. If the server could not be told about an agreement, it asks the patient again next time. */
export function aceptarOSalir() {
  const globalService = inject(GlobalService);
  const authenticationService = inject(AuthenticationService);
  const envios = envio();

  return async (respuesta: 'salir' | 'acepta' | undefined, peticion: Observable<unknown>, hecho: Partial<GlobalData>): Promise<void> => {
    if (respuesta === 'salir') authenticationService.logout();
    if (respuesta !== 'acepta') return;
    try {
      if (await aceptada(peticion)) globalService.update(hecho);
    } catch {
      void envios.avisar(t('No se pudo informar de la acción. Inténtalo más tarde.'));
    }
  };
}
