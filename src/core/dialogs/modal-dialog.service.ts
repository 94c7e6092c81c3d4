import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router, type ActivatedRoute } from '@angular/router';
import { SalaEnPantalla } from '../auth/sala-en-pantalla.service';
import type { DialogRef, Mensaje, ModalDialogOptions } from './dialog.types';
import { botonDeAviso, Ventanas, type Aviso } from './ventanas';

interface DialogOptions extends Aviso, Pick<ModalDialogOptions, 'actionButtons' | 'showCloseButton'> {
  titulo?: string;
}

/**
 * The app's own dialogs. They stay open when the page changes, and close when the patient leaves. Messages and questions stay
 * until the patient has read them, for example the result of a request (a form shows its result through `envio()`) or a value
 * out of range. A page opens its dialogs with `ventanas()`, and a root service that works for a page uses `ofPage()`.
 *
 * None of these dialogs covers a professional: they wait until the patient is alone or the consultation is over.
 */
@Injectable({ providedIn: 'root' })
export class ModalDialogService extends Ventanas {
  protected override readonly stays = true;
  private readonly router = inject(Router);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly sala = inject(SalaEnPantalla);
  private page?: { route: ActivatedRoute; owner: EnvironmentInjector; ventanas: Ventanas };

  constructor() {
    super(inject(EnvironmentInjector));
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => event instanceof NavigationEnd && this.ofPage());
  }

  /**
   * The dialogs of the current page. A caller that waits for something takes them before the wait, so that they still belong
   * to that page.
   */
  ofPage(): Ventanas {
    // The router keeps the same route object as long as it keeps the page.
    let route = this.router.routerState.root;
    while (route.firstChild) route = route.firstChild;
    if (this.page?.route !== route) {
      this.page?.owner.destroy();
      const owner = createEnvironmentInjector([], this.environmentInjector);
      this.page = { route, owner, ventanas: new Ventanas(owner) };
    }
    return this.page.ventanas;
  }

  /** Shows a message that no caller waits for. It replaces the page's message. */
  openDialog(message: Mensaje, options?: DialogOptions): DialogRef {
    if (this.sala.libre()) this.closeModal();
    return this.openDialogNoClose(message, options);
  }

  /** The same, over everything that is open. */
  openDialogNoClose(message: Mensaje, options: DialogOptions = {}): DialogRef {
    const { titulo: title, actionButtons = [botonDeAviso(options)], showCloseButton } = options;
    const closeAnswer = options.actionButtons ? undefined : true;
    return this.registry.open({ title, message, actionButtons, showCloseButton, closeAnswer, stays: true, injector: this.environmentInjector });
  }

  /** Has no caller today: pages use `envio()`, or `progreso`, which closes its dialog by itself. */
  openProgressBarDialog(text = '', title = ''): DialogRef {
    this.closeModal();
    return this.registry.open({ title, progress: text || ' ', injector: this.environmentInjector });
  }

  /** Closes the page's message. Windows and messages that must be read stay open. */
  closeModal(): void {
    this.registry.closeAnyExistingModalDialog();
  }

  /** For the phone's back button: closes everything over the page, except messages that must be read. */
  closeOverPage(): void {
    this.registry.closeWhere(({ stays }) => !stays);
  }

  closeAll(): void {
    this.registry.closeWhere(() => true);
  }
}
