import { ErrorHandler, inject } from '@angular/core';
import { RedirectCommand, Router, type NavigationError, type Route } from '@angular/router';
import { SinCargarComponent } from '../dialogs/sin-cargar.component';
import { GlobalService } from '../session/global.service';
import { translationMarker as t } from '../texts/translation-marker';

/** Stands in for a page that cannot be opened. Each set of routes has it. */
export const paginaSinCargar: Route = { path: 'sin-cargar', component: SinCargarComponent, data: { title: t('Página sin cargar') } };

/** The address stays that of the page which was wanted: a reload, Back or the same link tries it again. */
export function avisarSinCargar({ url, error }: NavigationError): RedirectCommand | void {
  const suplente = inject(Router).parseUrl(`/${paginaSinCargar.path}`);
  if (url === suplente.toString()) return;
  inject(ErrorHandler).handleError(error);
  // The home page leads to these by itself. Whoever cannot get them must still get home.
  inject(GlobalService).cambiar({ tour: 0, encuesta: 0 });
  return new RedirectCommand(suplente, { browserUrl: url });
}
