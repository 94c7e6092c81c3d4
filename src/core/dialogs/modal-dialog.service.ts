import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router, type ActivatedRoute } from '@angular/router';
import type { DialogRef, Mensaje, ModalDialogOptions } from './dialog.types';
import { botonDeAviso, Ventanas, type Aviso } from './ventanas';

interface OpcionesDialogo extends Aviso, Pick<ModalDialogOptions, 'actionButtons' | 'showCloseButton'> {
  titulo?: string;
}

/**
 * The windows of the app itself: what opens here outlives every page, and ends with the person on screen.
 * A page opens its own with `ventanas()`; a root service that works for a page, with `dePagina()`.
 */
@Injectable({ providedIn: 'root' })
export class ModalDialogService extends Ventanas {
  private readonly router = inject(Router);
  private readonly environmentInjector = inject(EnvironmentInjector);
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

  /** A message that nobody waits for, in place of those that are open. */
  openDialog(message: Mensaje, opciones?: OpcionesDialogo): DialogRef {
    this.closeModal();
    return this.openDialogNoClose(message, opciones);
  }

  /** The same over the messages that are open, which go with it when it ends. */
  openDialogNoClose(message: Mensaje, opciones: OpcionesDialogo = {}): DialogRef {
    const { titulo, actionButtons = [botonDeAviso(opciones)], showCloseButton } = opciones;
    return this.registry.open({ title: titulo, message, actionButtons, showCloseButton });
  }

  /** Ends with `closeModal`, with the next message, or with what it returns. `progreso` ends by itself. */
  openProgressBarDialog(text = '', title = ''): DialogRef {
    this.closeModal();
    return this.registry.open({ title, progress: text || ' ' });
  }

  /** Ends the messages, and leaves the windows under them. */
  closeModal(): void {
    this.registry.closeAnyExistingModalDialog();
  }

  closeAll(): void {
    this.registry.closeWhere(() => true);
  }
}
