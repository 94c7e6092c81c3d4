import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router, type ActivatedRoute } from '@angular/router';
import { SalaEnPantalla } from '../auth/sala-en-pantalla.service';
import type { DialogRef, Mensaje, ModalDialogOptions } from './dialog.types';
import { botonDeAviso, Ventanas, type Aviso } from './ventanas';

interface OpcionesDialogo extends Aviso, Pick<ModalDialogOptions, 'actionButtons' | 'showCloseButton'> {
  titulo?: string;
}

/**
 * The windows of the app itself: what opens here outlives every page, and ends with the person on screen. What is told or asked
 * here stays until it is read: how a write ended (a form tells that through its `envio()`), a value that is out of range.
 * A page opens its own with `ventanas()`; a root service that works for a page, with `dePagina()`.
 *
 * Nothing of it lies over a professional: it waits until the patient is alone, or the consultation over.
 */
@Injectable({ providedIn: 'root' })
export class ModalDialogService extends Ventanas {
  protected override readonly stays = true;
  private readonly router = inject(Router);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly sala = inject(SalaEnPantalla);
  private pagina?: { route: ActivatedRoute; owner: EnvironmentInjector; ventanas: Ventanas };

  constructor() {
    super(inject(EnvironmentInjector));
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => event instanceof NavigationEnd && this.dePagina());
  }

  /** The windows of the page that is on screen now. Whoever waits for something takes them before: they stay that page's. */
  dePagina(): Ventanas {
    // The router keeps a route for as long as it keeps its page.
    let route = this.router.routerState.root;
    while (route.firstChild) route = route.firstChild;
    if (this.pagina?.route !== route) {
      this.pagina?.owner.destroy();
      const owner = createEnvironmentInjector([], this.environmentInjector);
      this.pagina = { route, owner, ventanas: new Ventanas(owner) };
    }
    return this.pagina.ventanas;
  }

  /** A message that nobody waits for, in place of the page's. */
  openDialog(message: Mensaje, opciones?: OpcionesDialogo): DialogRef {
    if (this.sala.libre()) this.closeModal();
    return this.openDialogNoClose(message, opciones);
  }

  /** The same over all that is open. */
  openDialogNoClose(message: Mensaje, opciones: OpcionesDialogo = {}): DialogRef {
    const { titulo, actionButtons = [botonDeAviso(opciones)], showCloseButton } = opciones;
    return this.registry.open({ title: titulo, message, actionButtons, showCloseButton, stays: true, injector: this.environmentInjector });
  }

  /** Nothing calls it today: pages send with `envio()`, or use `progreso`, which ends by itself. */
  openProgressBarDialog(text = '', title = ''): DialogRef {
    this.closeModal();
    return this.registry.open({ title, progress: text || ' ', injector: this.environmentInjector });
  }

  /** Ends the page's message, and leaves windows and what is still to be read. */
  closeModal(): void {
    this.registry.closeAnyExistingModalDialog();
  }

  /** For a phone's way back: what lies over the page goes with it, but for what is still to be read. */
  closeOverPage(): void {
    this.registry.closeWhere(({ stays }) => !stays);
  }

  closeAll(): void {
    this.registry.closeWhere(() => true);
  }
}
