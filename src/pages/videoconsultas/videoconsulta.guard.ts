import type { CanDeactivateFn } from '@angular/router';
import { esSala } from '@core/auth/sala-en-pantalla.service';
import type { VideoconsultaSalaComponent } from './videoconsulta-sala.component';

/** Nobody drops out of a call by a menu, the way back or a tapped notice. Coming in is open: a call may find nobody signed in. */
export const VideoconsultaGuard: CanDeactivateFn<VideoconsultaSalaComponent> = ({ sala, avisos }, _ruta, _estado, destino) => {
  if (!sala.enCurso()) return true;
  // The patient has asked for nothing when the app turns to the home page for want of a network, or another professional calls.
  if (navigator.onLine && !esSala(destino.url)) avisos.showEnCurso();
  return false;
};
