import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { SalaEnPantalla } from '../auth/sala-en-pantalla.service';
import { EnvService } from '../config/env.service';
import type { DialogRef } from '../dialogs/dialog.types';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { SIN_CONEXION, SinEnviar } from '../dialogs/sin-enviar';
import { UNASKED } from '../http/http-cache.service';
import { VOLVER } from '../routing/salida';
import { AuthenticationService } from '../session/authentication.service';

/** The patient is not told about a short loss, as in a tunnel or between two Wi-Fi networks. */
const ESPERA = 5_000;

/** Handles the browser's events on the web site, in the same way for every kind of start. */
export function watchBrowser(): void {
  const [sinEnviar, dialogs] = [inject(SinEnviar), inject(ModalDialogService)];
  const [env, router, auth, sala] = [inject(EnvService), inject(Router), inject(AuthenticationService), inject(SalaEnPantalla)];
  if (env.isPhoneApp()) return;
  addEventListener('click', abrirFuera);
  if (env.isAppPublic()) return;
  const preguntar = (event: Event) => {
    // A link to an e-mail address or a telephone number also fires this event, although the page stays.
    const aOtraApp = document.activeElement?.matches('[href^=mailto], [href^=tel]');
    if (auth.isLogged() && sinEnviar.sePierdeAlRecargar() && !aOtraApp) event.preventDefault();
  };
  addEventListener('beforeunload', preguntar);
  // A page that the browser has kept and shows again belongs to a session that has ended.
  addEventListener('pageshow', ({ persisted }) => {
    if (!persisted) return;
    removeEventListener('beforeunload', preguntar);
    location.reload();
  });
  // Without a network, the home page still shows what it knows. A call continues, because its connection may return. Unsent data
  // stays on the page, and so do a text that the patient is reading and the later steps of a wizard.
  let aviso: DialogRef | undefined;
  let espera: ReturnType<typeof setTimeout>;
  addEventListener('online', () => {
    clearTimeout(espera);
    aviso?.close();
  });
  const sinLinea = () => {
    if (!auth.isLogged() || sala.quien() !== 'sesion') return;
    if (sinEnviar.hay()) aviso = dialogs.openDialog(SIN_CONEXION);
    else if (!sinEnviar.leyendo() && !document.querySelector(VOLVER)) void router.navigate(['inicio'], UNASKED);
  };
  addEventListener('offline', () => (espera = setTimeout(sinLinea, ESPERA)));
}

/** A link in a text of the service opens a new window, so that the app and its session stay. The router's own links are already handled. */
function abrirFuera(click: MouseEvent): void {
  const enlace = click.target instanceof Element ? click.target.closest<HTMLAnchorElement>('a[href]') : null;
  if (!enlace || click.defaultPrevented || enlace.download || !/^https?:$/.test(enlace.protocol)) return;
  // With the page's base address, this link would open another page.
  if (enlace.getAttribute('href')!.startsWith('#')) return click.preventDefault();
  Object.assign(enlace, { target: '_blank', rel: 'noopener' });
}
