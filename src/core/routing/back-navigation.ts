import { inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationSkipped, NavigationStart, Router, type CanActivateChildFn } from '@angular/router';
import { PersonScope } from '../auth/person-scope';
import { esLlamada } from '../auth/sala-en-pantalla.service';
import { BACK_BUTTON } from '../dialogs/back-button';
import { cerrarExplicacion, explicacionAbierta } from '../dialogs/explicacion-abierta';
import { ModalDialogInstanceService } from '../dialogs/modal-dialog-instance.service';

/** The elements around every page. */
const FRAME = 'app-header, app-footer, pre-app-header';
/** Buttons that close what they have opened: a menu, or the offer to sign in with the finger. */
const OPEN = ':is(.ham, [aria-haspopup=true])[aria-expanded=true], .login-panel .btn-close';

/**
 * Decides what Back does, in a browser and on a phone. It also recognises when the patient leaves a page in a way that the
 * page does not control.
 */
@Injectable({ providedIn: 'root' })
export class BackNavigation {
  private readonly dialogs = inject(ModalDialogInstanceService);
  /**
   * True when the patient leaves by Back, by a link of the header or footer, or by a link inside a form. The page's own
   * navigation, for example after a form is sent, does not count.
   */
  private byPatient = false;

  constructor() {
    const router = inject(Router);
    // The router numbers the history entries. Forward leads to a higher number, and an address that the patient has typed has none.
    const numberOfEntry = (): number => history.state?.ɵrouterPageId ?? 0;
    /** The entry of the page on the screen. */
    let entry = 0;
    /** The first page after the start. The home page may have led to another page by itself. */
    let first: { state: object; url: string } | undefined;
    /** The pages of the person on screen, by their entries. */
    const pages = inject(PersonScope).own(() => new Map<number, string>());
    /** The lowest entry on which something was pressed. Until the first press, it may still be either of the first two pages. */
    let lowest = numberOfEntry() ? 0 : 1;

    // Browsers skip an entry on which nothing was pressed. Back would then leave the site, and the app would never hear of it. So
    // the page gets a new entry at the first press. The entry with the press stays below it, for Back, and becomes the first page.
    const addEntryBelow = ({ isTrusted }: Event) => {
      if (!isTrusted || numberOfEntry() > lowest || !first || router.currentNavigation()) return;
      const page = { state: history.state, url: location.href };
      const below = entry > 0 ? first : page;
      lowest = entry - 1;
      history.replaceState({ ...below.state, ɵrouterPageId: lowest }, '', below.url);
      history.pushState({ ...page.state, ɵrouterPageId: entry }, '', page.url);
    };
    addEventListener('click', addEntryBelow, { capture: true });

    /** True when Back came while a page was still loading. It then only stops that page. */
    let stops = false;
    addEventListener('popstate', () => (stops = router.currentNavigation()?.trigger === 'imperative'));

    router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) {
        entry = numberOfEntry();
        pages().set(entry, router.url);
        first ??= { state: history.state, url: location.href };
      }
      // Back has led to another entry of the same page. Below the first page, it then leaves the site. Above it, Back goes on where
      // the page has replaced a form. A page of another person opens as the home page, and Back stays there.
      if (event instanceof NavigationSkipped && numberOfEntry() < entry) {
        const restore = () => history.go(entry - numberOfEntry());
        if (this.action()) this.goBackAfter(restore);
        else if (stops) restore();
        else if (numberOfEntry() <= lowest || (numberOfEntry() > lowest + 1 && pages().get(numberOfEntry()) === router.url)) history.back();
      }
      if (!(event instanceof NavigationStart)) return;
      this.byPatient = event.navigationTrigger !== 'imperative' || !!document.activeElement?.closest(`${FRAME}, main form a`);
      if (!(event.restoredState?.['ɵrouterPageId'] < entry)) return;
      // The router itself then restores the address.
      const refuse = () => router.currentNavigation()!.abort();
      if (this.action()) this.goBackAfter(refuse);
      else if (stops) refuse();
    });
  }

  /** Closes what is open over the page, or else goes one step back in a wizard. False when Back must leave the page. */
  goBack(): boolean {
    const action = this.action();
    action?.();
    return !!action;
  }

  /** Waits until the history is back at the page, because what Back closes may lead to another page. */
  private goBackAfter(restore: () => void): void {
    addEventListener('popstate', () => setTimeout(() => this.goBack()), { once: true });
    restore();
  }

  /** What Back does on the page, if it does not leave it. */
  private action(): (() => void) | undefined {
    if (explicacionAbierta(document.body)) return () => cerrarExplicacion(document.body);
    // Nothing may change behind a message that the patient must still answer.
    if (this.dialogs.top()) return this.dialogs.dismissal();
    const last = (buttons: string) => [...document.querySelectorAll<HTMLElement>(buttons)].at(-1);
    // A menu lies over the wizard.
    const button = last(OPEN) ?? last(`main ${BACK_BUTTON}`);
    return button && (() => button.click());
  }

  mayLeave = () => !this.byPatient || this.dialogs.mayGo();
}

/** For every page: the patient is asked before their unsent data is lost. A professional who calls does not have to wait for the answer. */
export const UnsentDataGuard: CanActivateChildFn = (_page, { url }) => esLlamada(url) || inject(BackNavigation).mayLeave();
