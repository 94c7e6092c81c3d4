import { inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationSkipped, NavigationStart, Router, type CanActivateChildFn } from '@angular/router';
import { esLlamada } from '../auth/sala-en-pantalla.service';
import { cerrarExplicacion, explicacionAbierta } from '../dialogs/explicacion';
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
    const numero = (): number => history.state?.ɵrouterPageId ?? 0;
    /** The entry of the page on the screen. */
    let entrada = 0;
    /** The first page after the start. The home page may have led to another page by itself. */
    let primera: { state: object; url: string } | undefined;
    /** The lowest entry on which something was pressed. After a reload, there are others below. */
    let fondo = numero() ? 0 : Infinity;

    // Browsers skip an entry on which nothing was pressed. Back would then leave the site, and the app would never hear of it. So
    // the first press becomes one on the page below, or on a second entry of the first page.
    const ponerFondo = ({ isTrusted }: Event) => {
      if (!isTrusted || numero() > fondo || !primera || router.currentNavigation()) return;
      const pagina = { state: history.state, url: location.href };
      const debajo = entrada > 0 ? primera : pagina;
      fondo = entrada - 1;
      history.replaceState({ ...debajo.state, ɵrouterPageId: fondo }, '', debajo.url);
      history.pushState({ ...pagina.state, ɵrouterPageId: entrada }, '', pagina.url);
    };
    addEventListener('click', ponerFondo, { capture: true });

    router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) {
        entrada = numero();
        primera ??= { state: history.state, url: location.href };
      }
      // Back has led to another entry of the same page.
      if (event instanceof NavigationSkipped && numero() < entrada) {
        if (this.accion()) this.atrasCuando(() => history.go(entrada - numero()));
        else if (numero() <= fondo) history.back();
      }
      if (!(event instanceof NavigationStart)) return;
      this.ajena = event.navigationTrigger !== 'imperative' || !!document.activeElement?.closest(`${MARCO}, main form a`);
      // The router itself then restores the address.
      if (event.restoredState?.['ɵrouterPageId'] < entrada && this.accion()) this.atrasCuando(() => router.currentNavigation()!.abort());
    });
  }

  /** Closes what is open over the page, or else goes one step back in a wizard. False when Back must leave the page. */
  atras(): boolean {
    const accion = this.accion();
    accion?.();
    return !!accion;
  }

  /** Waits until the history is back at the page, because what Back closes may lead to another page. */
  private atrasCuando(restaurar: () => void): void {
    addEventListener('popstate', () => setTimeout(() => this.atras()), { once: true });
    restaurar();
  }

  /** What Back does on the page, if it does not leave it. */
  private accion(): (() => void) | undefined {
    if (explicacionAbierta(document.body)) return () => cerrarExplicacion(document.body);
    // Nothing may change behind a message that the patient must still answer.
    if (this.dialogs.top()) return this.dialogs.cierre();
    const boton = [VOLVER, ABIERTOS].flatMap((botones) => [...document.querySelectorAll<HTMLElement>(botones)]).at(-1);
    return boton && (() => boton.click());
  }

  puedeSalir = () => !this.ajena || this.dialogs.mayGo();
}

/** For every page: the patient is asked before their unsent data is lost. A professional who calls does not have to wait for the answer. */
export const SalidaGuard: CanActivateChildFn = (_pagina, { url }) => esLlamada(url) || inject(Salida).puedeSalir();
