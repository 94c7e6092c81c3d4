import { inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationStart, Router, type CanActivateChildFn } from '@angular/router';
import { esLlamada } from '../auth/sala-en-pantalla.service';
import { cerrarExplicacion } from '../dialogs/explicacion';
import { ModalDialogInstanceService } from '../dialogs/modal-dialog-instance.service';

/** The elements around every page. */
const MARCO = 'app-header, app-footer, pre-app-header';
/** Buttons that close what they have opened: a menu, or the offer to sign in with the finger. */
const ABIERTOS = ':is(.ham, [aria-haspopup=true])[aria-expanded=true], .login-panel .btn-close';
/** The button "Volver" of a wizard. A confirmation does not have it, so nothing is sent twice. */
export const VOLVER = '.asistente .acciones button.icon-left-open';

/**
 * Decides what Back does, in a browser and on a phone. It also recognises when the patient leaves a page in a way that the
 * page does not control.
 */
@Injectable({ providedIn: 'root' })
export class Salida {
  private readonly dialogs = inject(ModalDialogInstanceService);
  /**
   * True when the patient leaves by Back, by a link of the header or footer, or by a link inside a form. The page's own
   * navigation, for example after a form is sent, does not count.
   */
  private ajena = false;

  constructor() {
    const router = inject(Router);
    // The router numbers the history entries. Forward leads to a higher number, and an address that the patient has typed has none.
    let entrada = 0;
    router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) entrada = history.state?.ɵrouterPageId;
      if (!(event instanceof NavigationStart)) return;
      this.ajena = event.navigationTrigger !== 'imperative' || !!document.activeElement?.closest(`${MARCO}, main form a`);
      // The router itself then restores the address.
      if (event.restoredState?.['ɵrouterPageId'] < entrada && this.atras()) router.currentNavigation()!.abort();
    });
  }

  /** Closes what is open over the page, or else goes one step back in a wizard. False when Back must leave the page. */
  atras(): boolean {
    if (cerrarExplicacion(document.body) || this.dialogs.dismissTopmost()) return true;
    // Nothing may change behind a message that the patient must still read.
    if (this.dialogs.top()) return false;
    const boton = [VOLVER, ABIERTOS].flatMap((botones) => [...document.querySelectorAll<HTMLElement>(botones)]).at(-1);
    boton?.click();
    return !!boton;
  }

  puedeSalir = () => !this.ajena || this.dialogs.mayGo();
}

/** For every page: the patient is asked before their unsent data is lost. A professional who calls does not have to wait for the answer. */
export const SalidaGuard: CanActivateChildFn = (_pagina, { url }) => esLlamada(url) || inject(Salida).puedeSalir();
