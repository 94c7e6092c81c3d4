import type { CanDeactivateFn } from '@angular/router';
import { esLlamada } from '@core/auth/sala-en-pantalla.service';
import type { VideoconsultaSalaComponent } from './videoconsulta-sala.component';

/**
 * A menu, "Back" or a tapped notice must not end a call. A patient who waits alone is led to the professional who calls.
 * Entering the room needs no check, because a call may come when nobody is signed in.
 */
export const VideoconsultaGuard: CanDeactivateFn<VideoconsultaSalaComponent> = ({ sala, avisos }, { params }, _estado, destino) => {
  // A phone may deliver the same notice twice, the second time because the patient has tapped it.
  if (!sala.parada() && esLlamada(destino.url) && destino.url.includes(`;authToken=${params['authToken']};`)) return false;
  if (!sala.enCurso() || (esLlamada(destino.url) && !sala.conProfesional())) return true;
  // Without a network, or for another professional's call, the app itself tries to leave. The patient has asked for nothing
  // then, so no message shows.
  if (navigator.onLine && !esLlamada(destino.url)) avisos.showEnCurso();
  return false;
};
