import { DestroyRef, inject, signal, type Type } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { Mensaje } from '@core/dialogs/dialog.types';
import { DoublePress } from '@core/dialogs/double-press';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { SIN_CONEXION, UnsentData } from '@core/dialogs/unsent-data';
import type { Aviso, MensajeOptions, VentanaOptions } from '@core/dialogs/ventanas';
import { respuesta } from './carga';

export interface TextosEnvio {
  titulo: string;
  /** Shown while the server works: "Enviando...". */
  progreso: string;
  /** Shown after a failure. A function instead handles the failure, and tells the patient itself. */
  fallo: Mensaje | ((error: unknown) => unknown);
  /** Shown after a success, when the page itself does not tell. */
  exito?: Mensaje;
  /** True when this send is only one step, and the form itself is still to be sent. */
  esPaso?: boolean;
}

export interface Hecho<T> {
  respuesta: T;
  /** True when the page that has sent is still on screen. If it is not, the patient stays where they are now. */
  enPantalla: boolean;
}

/**
 * Sends the changes that one form, window or page makes, one at a time:
 *
 *     private readonly envio = envio();
 *
 *     const hecho = await this.envio.enviar(this.citasModelService.cancelarCita(…), textos);
 *     if (hecho) …
 *
 * The progress dialog closes when the patient leaves the page. The request continues, and the patient still reads how it
 * ended.
 */
export class Envio {
  private readonly destroyRef = inject(DestroyRef);
  private readonly doublePress = inject(DoublePress);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly unsentData = inject(UnsentData);
  private readonly ocupado = signal(false);

  /** For disabling a button. A second send is refused here in any case. */
  readonly enCurso = this.ocupado.asReadonly();

  /** True while the page that has sent is on screen. For code that has waited for something else since its send. */
  readonly enPantalla = () => !this.destroyRef.destroyed;

  /**
   * False without a connection: the patient then reads that the form stays as it is. Use it for a form that a failed send
   * would empty or close.
   */
  conLinea(): boolean {
    if (!navigator.onLine) void this.avisar(SIN_CONEXION);
    return navigator.onLine;
  }

  /**
   * Sends behind a progress dialog. Null when the change was not made, and the patient has read why: here, or in the central
   * dialog that took the request over. Undefined when nothing was sent, because an earlier send is still running.
   */
  enviar<T>(peticion: Observable<T>, { titulo, progreso, fallo, exito, esPaso }: TextosEnvio): Promise<Hecho<T> | null | undefined> {
    return this.ejecutar(async () => {
      const trabajo = respuesta(peticion.pipe(map((respuesta) => ({ respuesta, enPantalla: this.enPantalla() }))));
      try {
        const hecho = await this.modalDialogService.ofPage().progreso(trabajo, progreso, titulo);
        if (hecho?.enPantalla && !esPaso) this.unsentData.arrived();
        if (hecho && exito) void this.avisar(exito, { tipo: 'info' });
        return hecho;
      } catch (error) {
        if (typeof fallo === 'function') fallo(error);
        else void this.avisar(fallo);
        return null;
      }
    });
  }

  /** Allows one write at a time too, for a write that shows its own progress and failure, such as an upload. */
  async ejecutar<T>(escribir: () => Promise<T>): Promise<T | undefined> {
    if (this.ocupado()) return undefined;
    this.ocupado.set(true);
    this.unsentData.requests.add(this);
    this.doublePress.spend();
    try {
      return await escribir();
    } finally {
      this.ocupado.set(false);
      this.unsentData.requests.delete(this);
    }
  }

  /**
   * Tells the patient how a send ended, on whatever page they are now. The message stays until they read it: a patient who
   * saw only another message would send again. True when they have read it and the page that has sent is still on screen.
   */
  avisar(mensaje: Mensaje, opciones?: MensajeOptions & Aviso): Promise<boolean>;
  avisar<C>(contenido: Type<C>, opciones: VentanaOptions<C> & Aviso): Promise<boolean>;
  async avisar(que: Mensaje | Type<unknown>, opciones?: Aviso): Promise<boolean> {
    return (await this.modalDialogService.avisar(que as Mensaje, opciones)) && this.enPantalla();
  }
}

export const envio = (): Envio => new Envio();
