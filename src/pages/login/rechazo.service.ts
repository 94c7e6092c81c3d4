import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { EnvService } from '@core/config/env.service';
import { InAppBrowserPlugin } from '@core/plugins/in-app-browser.plugin';
import { html } from '@core/dialogs/dialog.types';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { AuthenticationService } from '@core/session/authentication.service';
import { translationMarker } from '@core/texts/translation-marker';

/** The block that only the health centre can lift. */
const ACREDITACION_PENDIENTE = -3;

/** Explains to a patient why the server does not let them in, and where to go from there. */
@Injectable({ providedIn: 'root' })
export class RechazoService {
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly pacienteService = inject(PacienteService);
  private readonly envService = inject(EnvService);
  private readonly authenticationService = inject(AuthenticationService);

  /** Refused for the password alone: nobody is blocked, and no maintenance is under way. */
  esContrasenaVieja = (error: unknown) => error instanceof HttpErrorResponse && error.status === 401 && !bloqueo(error) && !redireccion(error);

  explicar(error: unknown): void {
    if (!(error instanceof HttpErrorResponse)) this.modalDialogService.openDialog(FALLO);
    else if (error.status === 401 && bloqueo(error)) this.getModalUsuarioBloqueado(Number(error.error.tiempoBloqueo));
    else if (error.status === 401 && redireccion(error)) this.getModalRedireccionWeb();
    else this.modalDialogService.openDialog(html(mensajeRechazo(error)));
  }

  private getModalUsuarioBloqueado(tiempoBloqueo: number): void {
    const mensaje = this.pacienteService.getMsgTiempoBloqueo(tiempoBloqueo, true);
    const onAction = () => {
      if (tiempoBloqueo !== ACREDITACION_PENDIENTE) this.authenticationService.goToOlvido();
      return true;
    };
    this.modalDialogService.openDialog(mensaje, '', 'danger', [{ text: translationMarker('Aceptar'), buttonClass: 'btn btn-danger', onAction }]);
  }

  private getModalRedireccionWeb(): void {
    const mensaje = translationMarker(
      'Debido a una actualización de los sistemas informáticos, temporalmente tu Velmora no está disponible desde esta App. Restableceremos el servicio en breve. Puedes acceder mientras desde la Web. Disculpa las molestias',
    );
    const onAction = () => {
      InAppBrowserPlugin.open(`${this.envService.getUrlApp()}index.aspx`);
      return true;
    };
    this.modalDialogService.openDialog(mensaje, '', 'info', [{ text: translationMarker('Ir a la Web'), buttonClass: 'btn btn-info', onAction }]);
  }
}

const cuerpo = ({ error }: HttpErrorResponse): object => (typeof error === 'object' && error) || {};
const bloqueo = (error: HttpErrorResponse) => (cuerpo(error) as { tiempoBloqueo?: number | null }).tiempoBloqueo != null;
const redireccion = (error: HttpErrorResponse) => 'redireccionWeb' in cuerpo(error);

const FALLO = translationMarker('Se detectó un error al intentar hacer login. Inténtalo más tarde.');
const NO_DISPONIBLE = translationMarker('Velmora no está disponible en este momento, intenta entrar en unos minutos');
/** What stands where the server sent no reason phrase. */
const SIN_FRASE = ['', 'OK', 'Unknown Error'];

export function mensajeRechazo({ status, statusText, error }: HttpErrorResponse): string {
  switch (status) {
    case 401:
      if (SIN_FRASE.includes(statusText ?? '')) return translationMarker('Credenciales incorrectos o usuario no válido');
      return statusText === 'Unauthorized' ? translationMarker('No se ha podido validar el usuario. Inténtalo más tarde') : statusText;
    case 500:
      return NO_DISPONIBLE;
    case 503:
      return avisoDeMantenimiento(error) ?? NO_DISPONIBLE;
    default:
      return FALLO;
  }
}

/** The notice of the server's maintenance page, as the markup it is. */
function avisoDeMantenimiento(pagina: unknown): string | null {
  if (typeof pagina !== 'string' || !pagina.includes('Velmora') || !pagina.includes('mantenimiento')) return null;
  return (
    /class="velmora-tit"[^>]*>(.+?)<\/p/.exec(pagina)?.[1] ??
    translationMarker('Velmora estará inactiva temporalmente. Está previsto restaurar el servicio en breve. Disculpen las molestias.')
  );
}
