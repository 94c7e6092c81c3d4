import { inject } from '@angular/core';
import { Router, type CanActivateChildFn, type CanActivateFn } from '@angular/router';
import { OrigenVideoconsulta } from '../config/app-constants';
import { EnvService } from '../config/env.service';
import { AuthenticationService } from './authentication.service';
import { GlobalService } from './global.service';

const SIEMPRE_ABIERTAS = /^\/(login|aviso-legal|privacidad|sin-cargar)\b/;
/** The questions tell how to become a user. A professional's call brings its own proof, and needs no sign-in. */
const ABIERTAS_SIN_VERIFICAR = new RegExp(`^/(faq\\b|videoconsulta;origen=${OrigenVideoconsulta.llamada};authToken=[^;])`);
const ABIERTAS_CON_TRAMITES = /^\/(inicio|usuario\/password|videoconsulta)\b/;

/** No address, notice or link leads past the phone's sign-in, a pending identity check, conditions of use or a forced change of password. */
export const PendientesGuard: CanActivateChildFn = (_route, { url }) => {
  const globalService = inject(GlobalService);
  const { condiciones, cambioPass } = globalService.globalData();
  if (SIEMPRE_ABIERTAS.test(url)) return true;
  const nadie = inject(AuthenticationService).isInLogin();
  if (nadie || globalService.identidadPendiente()) {
    return ABIERTAS_SIN_VERIFICAR.test(url) || inject(Router).parseUrl(nadie ? '/login' : '/verificacion');
  }
  // Both are settled from the home page, which the credential that may only book never sees.
  const debe = (condiciones === 1 || cambioPass === 1) && globalService.isCertCNC();
  return !debe || ABIERTAS_CON_TRAMITES.test(url) || inject(Router).parseUrl('/inicio');
};

/** The sign-in page is the phone's. On the web it would end the idle watch of a session that goes on behind it. */
export const LoginGuard: CanActivateFn = () => inject(EnvService).isPhoneSide() || inject(Router).parseUrl('/inicio');

/** For whoever has signed in, with any credential. */
export const CredencialGuard: CanActivateFn = () => inject(GlobalService).globalData().credencialAcceso > 0;

/** Not for the credential that may only book. Nobody signed in yet passes: the first page opens before the patient data arrive. */
export const CredencialCompletaGuard: CanActivateFn = () => inject(GlobalService).isCertCNC();
