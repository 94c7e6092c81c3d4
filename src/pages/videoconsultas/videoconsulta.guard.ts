import type { CanDeactivateFn } from '@angular/router';
import { esLlamada } from '@core/auth/sala-en-pantalla.service';
import type { VideoconsultaSalaComponent } from './videoconsulta-sala.component';

/**
 * Nobody drops out of a call by a menu, the way back or a tapped notice. Whoever waits alone is taken to the professional who calls.
 * Coming in is open: a call may find nobody signed in.
 */
export const VideoconsultaGuard: CanDeactivateFn<VideoconsultaSalaComponent> = ({ sala, avisos }, { params }, _estado, destino) => {
  // A phone may deliver one notice twice, the second time because it was tapped.
  if (!sala.parada() && esLlamada(destino.url) && destino.url.includes(`;authToken=${params['authToken']};`)) return false;
  if (!sala.enCurso() || (esLlamada(destino.url) && !sala.conProfesional())) return true;
  // The patient has asked for nothing when the app turns to the home page for want of a network, or another professional calls.
  if (navigator.onLine && !esLlamada(destino.url)) avisos.showEnCurso();
  return false;
};
