import { DestroyRef, inject, Injectable, type Type } from '@angular/core';
import { ModalDialogService, type DialogRef } from '../../../core/dialogs/modal-dialog.service';

export interface Ventana {
  title: string;
  /** The button that one is most likely to want, and the other one. */
  si?: string;
  no?: string;
  /** Text that scrolls between its heading and its buttons. */
  larga?: boolean;
  inputs?: Record<string, unknown>;
}

/** Windows of the home page that want an answer. They go with the page. */
@Injectable()
export class VentanasService {
  private readonly modalDialogService = inject(ModalDialogService);
  private abierta: DialogRef | undefined;
  private cerrada = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.cerrada = true;
      this.abierta?.close();
    });
  }

  /** Which button was pressed; null when the window went without an answer, as at a logout. Each is fetched when it is due. */
  async preguntar(contenido: Promise<Type<unknown>>, { title, si, no, larga, inputs }: Ventana): Promise<boolean | null> {
    const component = await contenido;
    if (this.cerrada) return null;
    let respuesta: boolean | null = null;
    const boton = (text: string | undefined, valor: boolean, buttonClass: string) =>
      text ? [{ text, buttonClass, onAction: () => ((respuesta = valor), true) }] : [];
    this.abierta = this.modalDialogService.openWindow(component, {
      title,
      inputs,
      showCloseButton: false,
      dialogClass: larga ? 'dialogo--largo' : '',
      actionButtons: [...boton(no, false, 'btn btn-outline-primary'), ...boton(si, true, 'btn btn-default')],
    });
    await this.abierta.closed;
    return respuesta;
  }
}
