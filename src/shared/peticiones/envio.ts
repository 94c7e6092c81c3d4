import { DestroyRef, inject, signal, type Type } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { Mensaje } from '@core/dialogs/dialog.types';
import { DoublePress } from '@core/dialogs/double-press';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { SinEnviar } from '@core/dialogs/sin-enviar';
import type { Aviso, OpcionesMensaje, OpcionesVentana } from '@core/dialogs/ventanas';
import { respuesta } from './carga';

export interface TextosEnvio {
  titulo: string;
  /** Shown while the server works: "Enviando...". */
  progreso: string;
  /** Shown when it could not be done. A function takes the failure over, and tells of it itself. */
  fallo: Mensaje | ((error: unknown) => unknown);
  /** Shown when it is done, where the page itself does not tell. */
  exito?: Mensaje;
  /** Only a step on the way: what is filled in is still to be sent. */
  esPaso?: boolean;
}

export interface Hecho<T> {
  respuesta: T;
  /** The sender is still on screen. Whoever has gone elsewhere meanwhile is to stay there. */
  enPantalla: boolean;
}

/**
 * The changes that one form, window or page asks for, one at a time:
 *
 *     private readonly envio = envio();
 *
 *     const hecho = await this.envio.enviar(this.citasModelService.cancelarCita(…), textos);
 *     if (hecho) …
 *
 * The progress dialog ends with the page on screen. The write goes on, and still tells how it ended.
 */
export class Envio {
  private readonly destroyRef = inject(DestroyRef);
  private readonly doublePress = inject(DoublePress);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly sinEnviar = inject(SinEnviar);
  private readonly ocupado = signal(false);

  /** A hint for a button; the guard is here. */
  readonly enCurso = this.ocupado.asReadonly();

  /** Whether the sender is still on screen, for a flow that has waited for something else since its send. */
  readonly enPantalla = () => !this.destroyRef.destroyed;

  /**
   * Sends behind a progress dialog. Null when it was not done, and the patient has been told why: here, or in the central
   * dialog that took the request over. Undefined when nothing was sent, because the earlier send still runs.
   */
  enviar<T>(peticion: Observable<T>, { titulo, progreso, fallo, exito, esPaso }: TextosEnvio): Promise<Hecho<T> | null | undefined> {
    return this.ejecutar(async () => {
      const trabajo = respuesta(peticion.pipe(map((respuesta) => ({ respuesta, enPantalla: this.enPantalla() }))));
      try {
        const hecho = await this.modalDialogService.dePagina().progreso(trabajo, progreso, titulo);
        if (hecho?.enPantalla && !esPaso) this.sinEnviar.llegado();
        if (hecho && exito) void this.avisar(exito, { tipo: 'info' });
        return hecho;
      } catch (error) {
        if (typeof fallo === 'function') fallo(error);
        else void this.avisar(fallo);
        return null;
      }
    });
  }

  /** The same guard for a write that shows its own progress and failure, as an upload does. */
  async ejecutar<T>(escribir: () => Promise<T>): Promise<T | undefined> {
    if (this.ocupado()) return undefined;
    this.ocupado.set(true);
    this.sinEnviar.enCamino.add(this);
    this.doublePress.spend();
    try {
      return await escribir();
    } finally {
      this.ocupado.set(false);
      this.sinEnviar.enCamino.delete(this);
    }
  }

  /**
   * Tells how a send ended, wherever the patient is by now, and stays until it is read: whoever saw another message in its
   * place would send again. True when they have read it, and the sender is still on screen.
   */
  avisar(mensaje: Mensaje, opciones?: OpcionesMensaje & Aviso): Promise<boolean>;
  avisar<C>(contenido: Type<C>, opciones: OpcionesVentana<C> & Aviso): Promise<boolean>;
  async avisar(que: Mensaje | Type<unknown>, opciones?: Aviso): Promise<boolean> {
    return (await this.modalDialogService.avisar(que as Mensaje, opciones)) && this.enPantalla();
  }
}

export const envio = (): Envio => new Envio();
