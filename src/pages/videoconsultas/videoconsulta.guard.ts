import type { CanDeactivateFn } from '@angular/router';
import type { VideoconsultaSalaComponent } from './videoconsulta-sala.component';

/** Nobody drops out of a call by a menu, the way back or a tapped notice. Coming in is open: a call may find nobody signed in. */
export const VideoconsultaGuard: CanDeactivateFn<VideoconsultaSalaComponent> = ({ sala, avisos }) => {
  if (!sala.enCurso()) return true;
  // Without a network the app turns to the home page by itself: the patient has asked for nothing.
  if (navigator.onLine) avisos.showEnCurso();
  return false;
};
