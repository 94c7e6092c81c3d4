import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { EnvService } from '@core/config/env.service';
import { InAppBrowserPlugin } from '@core/plugins/in-app-browser.plugin';
import { html, type Mensaje } from '@core/dialogs/dialog.types';
import { ventanas } from '@core/dialogs/ventanas';
import { reasonPhrase } from '@core/http/reason-phrase';
import { translationMarker } from '@core/texts/translation-marker';
import { UrlAppPipe } from '@shared/textos/textos.pipes';

/** A block that only the health centre can remove. */
const ACREDITACION_PENDIENTE = -3;

/** Explains to the patient why the server refuses the sign-in, and what they can do. */
@Injectable()
export class RechazoService {
  private readonly ventanas = ventanas();
  private readonly pacienteService = inject(PacienteService);
  private readonly absoluteUrlPipe = inject(UrlAppPipe);
  private readonly envService = inject(EnvService);
  private readonly router = inject(Router);

  /** True when only the password is wrong: the patient is not blocked, and the service is not under maintenance. */
  esContrasenaVieja = (error: unknown) => error instanceof HttpErrorResponse && error.status === 401 && !bloqueo(error) && !redireccion(error);

  explicar(error: unknown): void {
    if (!(error instanceof HttpErrorResponse)) void this.ventanas.avisar(FALLO);
    else if (error.status === 401 && bloqueo(error)) void this.getModalUsuarioBloqueado(Number(error.error.tiempoBloqueo));
    else if (error.status === 401 && redireccion(error)) void this.getModalRedireccionWeb();
    else void this.ventanas.avisar(mensajeRechazo(error));
  }

  /** A patient who has forgotten the password proves their identity, always on the web site. */
  goToOlvido(): void {
    if (this.envService.isPhoneApp()) InAppBrowserPlugin.open(this.envService.getOlvidoUrl());
    else void this.router.navigate(['verificacion/olvido']);
  }

  private async getModalUsuarioBloqueado(tiempoBloqueo: number): Promise<void> {
    const mensaje = await this.pacienteService.getMsgTiempoBloqueo(tiempoBloqueo, true);
    const respuesta = await this.ventanas.preguntar(mensaje, { tipo: 'danger', respuestas: { seguir: translationMarker('Aceptar') } });
    if (respuesta === 'seguir' && tiempoBloqueo !== ACREDITACION_PENDIENTE) this.goToOlvido();
  }

  private async getModalRedireccionWeb(): Promise<void> {
    const mensaje = translationMarker(
      'Debido a una actualización de los sistemas informáticos, temporalmente tu Velmora no está disponible desde esta App. Restableceremos el servicio en breve. Puedes acceder mientras desde la Web. Disculpa las molestias',
    );
    const respuesta = await this.ventanas.preguntar(mensaje, { tipo: 'info', respuestas: { ir: translationMarker('Ir a la Web') } });
    if (respuesta === 'ir') InAppBrowserPlugin.open(this.absoluteUrlPipe.transform('index.aspx'));
  }
}

const cuerpo = ({ error }: HttpErrorResponse): object => (typeof error === 'object' && error) || {};
const bloqueo = (error: HttpErrorResponse) => (cuerpo(error) as { tiempoBloqueo?: number | null }).tiempoBloqueo != null;
const redireccion = (error: HttpErrorResponse) => 'redireccionWeb' in cuerpo(error);

const FALLO = translationMarker('Se detectó un error al intentar hacer login. Inténtalo más tarde.');
const NO_DISPONIBLE = translationMarker('Velmora no está disponible en este momento, intenta entrar en unos minutos');

function mensajeRechazo(rechazo: HttpErrorResponse): Mensaje {
  switch (rechazo.status) {
    case 401: {
      const frase = reasonPhrase(rechazo);
      if (frase === 'Unauthorized') return translationMarker('No se ha podido validar el usuario. Inténtalo más tarde');
      return frase || translationMarker('Credenciales incorrectos o usuario no válido');
    }
    case 500:
      return NO_DISPONIBLE;
    case 503:
      return avisoDeMantenimiento(rechazo.error) ?? NO_DISPONIBLE;
    default:
      return FALLO;
  }
}

/** The text of the server's maintenance page, as HTML. */
function avisoDeMantenimiento(pagina: unknown): Mensaje | null {
  if (typeof pagina !== 'string' || !pagina.includes('Velmora') || !pagina.includes('mantenimiento')) return null;
  return html(
    /class="velmora-tit"[^>]*>(.+?)<\/p/.exec(pagina)?.[1] ??
      translationMarker('Velmora estará inactiva temporalmente. Está previsto restaurar el servicio en breve. Disculpen las molestias.'),
  );
}
