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

/** A tunnel, or the way from one Wi-Fi to the next, is no reason to trouble anybody. */
const ESPERA = 5_000;

/** What the browser does to the web site, whichever way the patient came in. */
export function watchBrowser(): void {
  const [sinEnviar, dialogs] = [inject(SinEnviar), inject(ModalDialogService)];
  const [env, router, auth, sala] = [inject(EnvService), inject(Router), inject(AuthenticationService), inject(SalaEnPantalla)];
  if (env.isPhoneApp()) return;
  addEventListener('click', abrirFuera);
  if (env.isAppPublic()) return;
  const preguntar = (event: Event) => {
    // The way to an e-mail or a telephone asks too, and the page stays.
    const aOtraApp = document.activeElement?.matches('[href^=mailto], [href^=tel]');
    if (auth.isLogged() && sinEnviar.sePierdeAlRecargar() && !aOtraApp) event.preventDefault();
  };
  addEventListener('beforeunload', preguntar);
  // A page that the browser kept and brings back belongs to a session that has ended.
  addEventListener('pageshow', ({ persisted }) => {
    if (!persisted) return;
    removeEventListener('beforeunload', preguntar);
    location.reload();
  });
  // Without a network the home page still shows what it knows. A call goes on: it may find its way back. What was filled in stays, and
  // so does what is being read, and the later steps of a wizard.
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

/** A link in a text of the service does not take the app away, and the session with it. The router's own links have been seen to. */
function abrirFuera(click: MouseEvent): void {
  const enlace = click.target instanceof Element ? click.target.closest<HTMLAnchorElement>('a[href]') : null;
  if (!enlace || click.defaultPrevented || enlace.download || !/^https?:$/.test(enlace.protocol)) return;
  // Completed by the page's base, it would lead to another page.
  if (enlace.getAttribute('href')!.startsWith('#')) return click.preventDefault();
  Object.assign(enlace, { target: '_blank', rel: 'noopener' });
}
