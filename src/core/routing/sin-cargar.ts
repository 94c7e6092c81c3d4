import { ErrorHandler, inject } from '@angular/core';
import { RedirectCommand, Router, type NavigationError, type Route } from '@angular/router';
import { SinCargarComponent } from '../dialogs/sin-cargar.component';
import { GlobalService } from '../session/global.service';
import { translationMarker as t } from '../texts/translation-marker';

/** The page that is shown when another page cannot be loaded. Each set of routes has it. */
export const paginaSinCargar: Route = { path: 'sin-cargar', component: SinCargarComponent, data: { title: t('Página sin cargar') } };

/** The address of the wanted page stays, so that a reload, Back or the same link tries it again. */
export function onLoadFailure({ url, error }: NavigationError): RedirectCommand | void {
  const suplente = inject(Router).parseUrl(`/${paginaSinCargar.path}`);
  if (url === suplente.toString()) return;
  inject(ErrorHandler).handleError(error);
  // The home page opens these two pages by itself. When they cannot be loaded, the patient must still reach the home page.
  inject(GlobalService).update({ tour: 0, encuesta: 0 });
  return new RedirectCommand(suplente, { browserUrl: url });
}
