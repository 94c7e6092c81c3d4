import { inject } from '@angular/core';
import { Router, type CanActivateChildFn, type CanActivateFn } from '@angular/router';
import { OrigenVideoconsulta } from '../config/app-constants';
import { EnvService } from '../config/env.service';
import { AuthenticationService } from './authentication.service';
import { GlobalService } from './global.service';

const SIEMPRE_ABIERTAS = /^\/(login|aviso-legal|privacidad|sin-cargar)\b/;
/** The page with questions explains how to become a user. A professional's call has its own proof, and needs no sign-in. */
const ABIERTAS_SIN_VERIFICAR = new RegExp(`^/(faq\\b|videoconsulta;origen=${OrigenVideoconsulta.llamada};authToken=[^;])`);
const ABIERTAS_CON_TRAMITES = /^\/(inicio|usuario\/password|videoconsulta)\b/;

/**
 * Opens the other pages only after the phone's sign-in, a pending identity check, the conditions of use and a forced change of
 * password. This is also true for addresses, notifications and links.
 */
export const PendientesGuard: CanActivateChildFn = (_route, { url }) => {
  const globalService = inject(GlobalService);
  const { condiciones, cambioPass } = globalService.globalData();
  if (SIEMPRE_ABIERTAS.test(url)) return true;
  const nadie = inject(AuthenticationService).isInLogin();
  if (nadie || globalService.identidadPendiente()) {
    return ABIERTAS_SIN_VERIFICAR.test(url) || inject(Router).parseUrl(nadie ? '/login' : '/verificacion');
  }
  // The patient does both on the home page, which a credential that may only book never opens.
  const debe = (condiciones === 1 || cambioPass === 1) && globalService.isCertCNC();
  return !debe || ABIERTAS_CON_TRAMITES.test(url) || inject(Router).parseUrl('/inicio');
};

/** The sign-in page is only for the phone. On the web, it would stop the inactivity watch of the session behind it. */
export const LoginGuard: CanActivateFn = () => inject(EnvService).isPhoneSide() || inject(Router).parseUrl('/inicio');

/** For every signed-in patient, with any credential. */
export const CredencialGuard: CanActivateFn = () => inject(GlobalService).globalData().credencialAcceso > 0;

/**
 * Closed for the credential that may only book. Open while nobody is signed in, because the first page opens before the
 * patient's data has arrived.
 */
export const CredencialCompletaGuard: CanActivateFn = () => inject(GlobalService).isCertCNC();
