import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { SalaEnPantalla } from '../auth/sala-en-pantalla.service';
import { EnvService } from '../config/env.service';
import { BACK_BUTTON } from '../dialogs/back-button';
import type { DialogRef } from '../dialogs/dialog.types';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { SIN_CONEXION, UnsentData } from '../dialogs/unsent-data';
import { UNASKED } from '../http/http-cache.service';
import { AuthenticationService } from '../session/authentication.service';

/** The patient is not told about a short loss, as in a tunnel or between two Wi-Fi networks. */
const GRACE = 5_000;

/** Handles the browser's events on the web site, in the same way for every kind of start. */
export function watchBrowser(): void {
  const [unsentData, dialogs] = [inject(UnsentData), inject(ModalDialogService)];
  const [env, router, auth, sala] = [inject(EnvService), inject(Router), inject(AuthenticationService), inject(SalaEnPantalla)];
  if (env.isPhoneApp()) return;
  addEventListener('click', openOutside);
  if (env.isAppPublic()) return;
  const ask = (event: Event) => {
    // A link to an e-mail address or a telephone number also fires this event, although the page stays.
    const toOtherApp = document.activeElement?.matches('[href^=mailto], [href^=tel]');
    if (auth.isLogged() && unsentData.isLostOnReload() && !toOtherApp) event.preventDefault();
  };
  addEventListener('beforeunload', ask);
  // A page that the browser has kept and shows again belongs to a session that has ended.
  addEventListener('pageshow', ({ persisted }) => {
    if (!persisted) return;
    removeEventListener('beforeunload', ask);
    location.reload();
  });
  // Without a network, the home page still shows what it knows. A call continues, because its connection may return. Unsent data
  // stays on the page, and so do a text that the patient is reading and the later steps of a wizard.
  let aviso: DialogRef | undefined;
  let timer: ReturnType<typeof setTimeout>;
  addEventListener('online', () => {
    clearTimeout(timer);
    aviso?.close();
  });
  const goneOffline = () => {
    if (!auth.isLogged() || sala.quien() !== 'sesion') return;
    if (unsentData.exists()) aviso = dialogs.openDialog(SIN_CONEXION);
    else if (!unsentData.isReading() && !document.querySelector(BACK_BUTTON)) void router.navigate(['inicio'], UNASKED);
  };
  addEventListener('offline', () => (timer = setTimeout(goneOffline, GRACE)));
}

/** A link in a text of the service opens a new window, so that the app and its session stay. The router's own links are already handled. */
function openOutside(click: MouseEvent): void {
  const link = click.target instanceof Element ? click.target.closest<HTMLAnchorElement>('a[href]') : null;
  if (!link || click.defaultPrevented || link.download || !/^https?:$/.test(link.protocol)) return;
  // With the page's base address, this link would open another page.
  if (link.getAttribute('href')!.startsWith('#')) return click.preventDefault();
  Object.assign(link, { target: '_blank', rel: 'noopener' });
}
