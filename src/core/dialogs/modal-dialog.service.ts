import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable, type TemplateRef, type Type } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router, type ActivatedRoute } from '@angular/router';
import { translationMarker } from '../texts/translation-marker';
import type { DialogRef, Mensaje, ModalDialogButton, ModalDialogOptions } from './dialog.types';
import { botonDeAviso, Ventanas, type Aviso } from './ventanas';

/** @deprecated Import them from `dialog.types`. */
export type { DialogRef, ModalDialogButton, ModalDialogOptions };

interface OpcionesDialogo extends Aviso, Pick<ModalDialogOptions, 'actionButtons' | 'showCloseButton'> {
  titulo?: string;
}

/** @deprecated */
type Posiciones = [title: string, type?: string, buttons?: ModalDialogButton[], showCloseButton?: boolean | 'fixed'];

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
  openDialog(message: Mensaje, opciones?: OpcionesDialogo): DialogRef;
  /** @deprecated Name the options, or use `avisar` or `preguntar`. */
  openDialog(message: Mensaje, ...posiciones: Posiciones): DialogRef;
  openDialog(message: Mensaje, ...[opciones, tipo, actionButtons, showCloseButton]: [OpcionesDialogo?] | Posiciones): DialogRef {
    this.closeModal();
    if (typeof opciones !== 'string') return this.openDialogNoClose(message, opciones);
    const botones = actionButtons?.length ? actionButtons : undefined;
    return this.openDialogNoClose(message, { titulo: opciones, tipo: tipo as Aviso['tipo'], actionButtons: botones, showCloseButton });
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

  /** @deprecated Takes no answer for a no: use `preguntar`. */
  async confirmar(message: Mensaje, titulo = '', no = translationMarker('Cancelar')): Promise<boolean> {
    return (await this.preguntar(message, { titulo, respuestas: { no, si: translationMarker('Aceptar') } })) === 'si';
  }

  /** @deprecated Use `abrir`, `avisar` or `preguntar` of `ventanas()`. */
  openWindow(content: Type<unknown> | TemplateRef<unknown>, options: Omit<ModalDialogOptions, 'content'> = {}): DialogRef {
    return this.registry.open({ showCloseButton: true, ...options, content }, true);
  }
}

/** @deprecated Use `preguntar` of `ventanas()`. */
export function eleccion<R extends string>(respuestas: Record<R, string>, clases: Partial<Record<R, string>> = {}) {
  let elegida: R | undefined;
  const nombres = Object.keys(respuestas) as R[];
  const botones = nombres.map((nombre): ModalDialogButton => ({
    text: respuestas[nombre],
    buttonClass: clases[nombre] ?? (nombre === nombres.at(-1) ? 'btn btn-default' : 'btn btn-outline-primary'),
    onAction: () => ((elegida = nombre), true),
  }));
  return { botones, elegida: () => elegida };
}
