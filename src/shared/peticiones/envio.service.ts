import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, type Observable } from 'rxjs';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { aceptada } from './carga';

export interface TextosEnvio {
  titulo: string;
  /** Shown while the server works: "Enviando...". */
  progreso: string;
  /** Shown when it could not be done. */
  fallo: string;
  /** Shown when it is done, where the page itself does not tell. */
  exito?: string;
}

/**
 * A change that the patient asks for, behind a progress dialog:
 *
 *     if (await this.envioService.enviar(this.citasModelService.cancelarCita(…), textos)) …
 *
 * It goes on when the patient leaves the page, whose successor is free to use, and still tells how it ended.
 */
@Injectable({ providedIn: 'root' })
export class EnvioService {
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly router = inject(Router);

  /** Whether the server did it. If not, the patient has read why: here, or in the central dialog that took the request over. */
  async enviar(peticion: Observable<unknown>, { titulo, progreso, fallo, exito }: TextosEnvio): Promise<boolean> {
    const dialogo = this.modalDialogService.openProgressBarDialog(progreso, titulo);
    const otraPagina = this.router.events.pipe(filter((event) => event instanceof NavigationEnd)).subscribe(() => dialogo.close());
    try {
      const hecho = await aceptada(peticion);
      dialogo.close();
      if (hecho && exito) this.modalDialogService.openDialog(exito, '', 'info');
      return hecho;
    } catch {
      this.modalDialogService.openDialog(fallo);
      return false;
    } finally {
      otraPagina.unsubscribe();
    }
  }
}
