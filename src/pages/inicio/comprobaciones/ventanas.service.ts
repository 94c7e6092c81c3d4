import { DestroyRef, inject, Injectable, type Type } from '@angular/core';
import { eleccion, ModalDialogService, type DialogRef, type ModalDialogOptions } from '../../../core/dialogs/modal-dialog.service';
import { AuthenticationService } from '../../../core/session/authentication.service';

interface Ventana<R extends string> extends Pick<ModalDialogOptions, 'title' | 'inputs' | 'showCloseButton' | 'largo'> {
  /** A button for each, the likely one last. */
  respuestas?: Record<R, string>;
  clases?: Partial<Record<R, string>>;
}

/** Windows of the home page that want an answer. They go with the page. */
@Injectable()
export class VentanasService {
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly abiertas = new Set<DialogRef>();
  private cerrada = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.cerrada = true;
      for (const ventana of this.abiertas) ventana.close();
    });
  }

  /** The patient has left the page, or is leaving the app: nothing more is to be asked. */
  abandonada = () => this.cerrada || !this.authenticationService.isLogged();

  /** The name of the answer; nothing when the window went without one. Its content is fetched when it is due. */
  async preguntar<R extends string = never>(contenido: Promise<Type<unknown>>, ventana: Ventana<R>): Promise<R | undefined> {
    const component = await contenido;
    if (this.abandonada()) return undefined;
    const { respuestas = {} as Record<R, string>, clases, ...opciones } = ventana;
    const { botones, elegida } = eleccion(respuestas, clases);
    await this.hastaCerrar(this.modalDialogService.openWindow(component, { showCloseButton: false, ...opciones, actionButtons: botones }));
    return elegida();
  }

  /** A dialog that is to go with the page. */
  async hastaCerrar(dialogo: DialogRef): Promise<void> {
    this.abiertas.add(dialogo);
    await dialogo.closed;
    this.abiertas.delete(dialogo);
  }
}
