import { DestroyRef, inject, Injectable, Injector, type Type } from '@angular/core';
import { eleccion, ModalDialogService, type ModalDialogOptions } from '@core/dialogs/modal-dialog.service';
import { AuthenticationService } from '@core/session/authentication.service';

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
  private readonly injector = inject(Injector);
  private cerrada = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => (this.cerrada = true));
  }

  /** The patient has left the page, or is leaving the app: nothing more is to be asked. */
  abandonada = () => this.cerrada || !this.authenticationService.isLogged();

  /** The name of the answer; nothing when the window went without one. Its content is fetched when it is due. */
  async preguntar<R extends string = never>(contenido: Promise<Type<unknown>>, ventana: Ventana<R>): Promise<R | undefined> {
    const component = await contenido;
    if (this.abandonada()) return undefined;
    const { respuestas = {} as Record<R, string>, clases, ...opciones } = ventana;
    const { botones, elegida } = eleccion(respuestas, clases);
    const { injector } = this;
    await this.modalDialogService.openWindow(component, { showCloseButton: false, ...opciones, injector, actionButtons: botones }).closed;
    return elegida();
  }
}
