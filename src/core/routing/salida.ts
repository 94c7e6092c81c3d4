import { inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationStart, Router, type CanActivateChildFn } from '@angular/router';
import { esLlamada } from '../auth/sala-en-pantalla.service';
import { cerrarExplicacion } from '../dialogs/explicacion';
import { ModalDialogInstanceService } from '../dialogs/modal-dialog-instance.service';

/** What stands around every page. */
const MARCO = 'app-header, app-footer, pre-app-header';
/** Each closes what it has opened: a menu, or the offer of the finger over the sign-in. */
const ABIERTOS = ':is(.ham, [aria-haspopup=true])[aria-expanded=true], .login-panel .btn-close';
/** The "Volver" of a wizard. A confirmation has none, so nothing is sent twice. */
export const VOLVER = '.asistente .acciones button.icon-left-open';

/** What Back does, in a browser as on a phone, and which ways out a page knows nothing of. */
@Injectable({ providedIn: 'root' })
export class Salida {
  private readonly dialogs = inject(ModalDialogInstanceService);
  /** By Back, a link of the frame or one inside a form, and not by a way that the page has itself, as after a send. */
  private ajena = false;

  constructor() {
    const router = inject(Router);
    // The router numbers the entries of the history. Forward leads to a higher number, and what was typed as an address has none.
    let entrada = 0;
    router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) entrada = history.state?.ɵrouterPageId;
      if (!(event instanceof NavigationStart)) return;
      this.ajena = event.navigationTrigger !== 'imperative' || !!document.activeElement?.closest(`${MARCO}, main form a`);
      // The router itself puts the address right.
      if (event.restoredState?.['ɵrouterPageId'] < entrada && this.atras()) router.currentNavigation()!.abort();
    });
  }

  /** Back closes what lies over the page, or else goes one step back in a wizard. False where it leaves the page. */
  atras(): boolean {
    if (cerrarExplicacion(document.body) || this.dialogs.dismissTopmost()) return true;
    // Nothing changes behind a message that has still to be read.
    if (this.dialogs.top()) return false;
    const boton = [VOLVER, ABIERTOS].flatMap((botones) => [...document.querySelectorAll<HTMLElement>(botones)]).at(-1);
    boton?.click();
    return !!boton;
  }

  puedeSalir = () => !this.ajena || this.dialogs.mayGo();
}

/** For every page: what was filled in on the one before is not lost without a question. A professional who calls is not kept waiting for it. */
export const SalidaGuard: CanActivateChildFn = (_pagina, { url }) => esLlamada(url) || inject(Salida).puedeSalir();
