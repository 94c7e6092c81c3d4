/*
 * Tells the patient of a video consultation room about problems, refusals and endings, and asks
 * before steps such as leaving. Problem codes and consultation states become texts through two
 * tables with general fallbacks, and most explanations then pass through `problema`, which closes
 * the open window first. Outcome messages go through `desenlace` instead and do not call `cerrar`.
 * The windows are opened and closed through a single `ventanas` handle, and the promises let
 * callers wait until a message is read or a question answered.
 */
import { inject, Injectable } from '@angular/core';
import { EstadoVideoconsulta } from '@core/api/videoconsulta/videoconsulta.records';
import { EnvService } from '@core/config/env.service';
import { html } from '@core/dialogs/dialog.types';
import { ventanas, type Tipo } from '@core/dialogs/ventanas';
import { detailOf } from '@core/interceptors/central-failures.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import type { TipoErrorVideoconsulta } from '@shared/videoconsulta/reunion';
import { ConsultaFinalizadaComponent } from './consulta-finalizada.component';
import { ProblemaComponent } from './problema.component';
import { VideoconsultaEncuestaComponent } from '../encuesta/videoconsulta-encuesta.component';

/**
 * Used for failures of the user and of joining, and for codes with no entry of their own.
 */
const NO_SE_PUDO = t('No se pudo establecer la videoconsulta.');
/**
 * Default title in `problema`, and the title of refusals that bring their own reason.
 */
const PROBLEMA = t('Notificación de problema');
const ABANDONAR = t('¿Estás seguro de abandonar la videoconsulta?');

/** The text for each problem. With `ayuda`, the message also says that the patient can try again or tell the professional. */
const PROBLEMAS: Partial<Record<TipoErrorVideoconsulta, { mensaje: string; ayuda?: boolean }>> = {
  'error:permissions': {
    mensaje: t(
      'Debes aceptar los permisos para poder realizar videoconsultas y comprobar que tu cámara no está ocupada por otra aplicación. Inténtalo de nuevo.',
    ),
  },
  'error:library': { mensaje: t('Parece que la aplicación no se ha instalado correctamente o su navegador no es compatible.'), ayuda: true },
  'error:info': { mensaje: t('No se pudieron recuperar los datos de la videoconsulta. Comprueba si la cita ya ha pasado.'), ayuda: true },
  'error:user': { mensaje: NO_SE_PUDO, ayuda: true },
  'error:join': { mensaje: NO_SE_PUDO, ayuda: true },
  'error:streams': {
    mensaje: t('No se ha detectado una cámara o micrófono disponibles o hace falta dar permisos para su uso. Compruebalo e inténtalo de nuevo.'),
    ayuda: true,
  },
  'error:events': { mensaje: t('Se están produciendo errores en la gestión de la videoconsulta. Es posible que no funcione correctamente.') },
  'error:toggleCamera': { mensaje: t('No se ha podido activar otra cámara. No está disponible.') },
  'error:generic': { mensaje: t('No se ha podido realizar la acción. Inténtalo más tarde.') },
  'error.firefox': {
    mensaje: t(
      'Algunas versiones de Firefox 32 bits pueden afectar a la calidad de la videoconsulta. Te recomendamos que te asegures que tu version de Firefox es de 64 bits, o usa un navegador Chrome, Microsoft Edge o Safari.',
    ),
  },
};

/**
 * Partial on purpose: `explicarEstado` supplies the text for states that have no entry, so a new
 * state still gets a message.
 */
const INACTIVAS: Partial<Record<EstadoVideoconsulta, string>> = {
  [EstadoVideoconsulta.expirado]: t('La videoconsulta no está ya disponible. Revisa tus citas.'),
  [EstadoVideoconsulta.tokenCaducado]: t('El enlace ha caducado. Accede a la videoconsulta desde tus citas.'),
  [EstadoVideoconsulta.finalizada]: t('El profesional ha finalizado la videoconsulta tras no detectar que te hayas presentado a la misma.'),
  [EstadoVideoconsulta.cambioModalidad]: t(
    'Esta cita ha sido cambiada a modalidad telefónica. El profesional se pondrá en contacto contigo mediante una llamada de teléfono.',
  ),
};

/**
 * The messages and questions of the room. A new message or question replaces the room's open window. All of them close with
 * the room, so that they never cover the next consultation.
 */
@Injectable()
export class AvisosSala {
  /**
   * Called while the service is being built, when `inject` can still be used. The field has the
   * same name as the imported function but holds its result.
   */
  private readonly ventanas = ventanas();
  private readonly envService = inject(EnvService);

  showError(tipo: unknown): void {
    // `ayuda` is false unless the entry sets it. Thus 'error:streams' offers help, while
    // 'error:events' and an unknown code do not.
    const { mensaje, ayuda = false } = PROBLEMAS[tipo as TipoErrorVideoconsulta] ?? { mensaje: NO_SE_PUDO };
    // Passing undefined lets the default title of `problema` apply; null would not. Only the
    // Firefox advice has a different title.
    void this.problema({ mensaje, ayuda }, tipo === 'error.firefox' ? t('Aviso') : undefined);
  }

  /** @param tipo the problem to explain if the service gives no reason */
  async showRechazo(respuesta: unknown, tipo: unknown): Promise<void> {
    // Awaited before anything is closed, so the window already on screen stays while the reason is
    // being read.
    const motivo = await detailOf(respuesta);
    // Without a reason the general route is taken. It closes the open window itself, so `cerrar`
    // is needed only on the path below.
    if (!motivo) return this.showError(tipo);
    this.cerrar();
    // The `tipo` option here is the style of the window and has nothing to do with the `tipo`
    // parameter, which is the problem code and is no longer used at this point.
    void this.ventanas.avisar(html(motivo), { titulo: PROBLEMA, boton: t('Cerrar'), tipo: 'default' });
  }

  /** Explains why the patient cannot join the consultation. True when they have read it. */
  explicarEstado(estado: number | null | undefined): Promise<boolean> {
    // True only for an expired link inside the phone app. The same state in a browser takes its
    // text from INACTIVAS.
    const caducadoEnMovil = estado === EstadoVideoconsulta.tokenCaducado && this.envService.isPhoneApp();
    // Example: null is not tokenCaducado and has no entry in the table, so the patient reads that
    // the link is not valid.
    const mensaje = caducadoEnMovil
      ? t('El enlace ha caducado. Inicia sesión en Velmora y accede a la videoconsulta desde tus citas.')
      : (INACTIVAS[estado as EstadoVideoconsulta] ?? t('El enlace no es válido. Accede a la videoconsulta desde tus citas.'));
    return this.problema({ mensaje });
  }

  /** True when the patient has read that they must sign in again. */
  explicarSesion = () => this.problema({ mensaje: t('La sesión no es válida o ha caducado. Vuelve a entrar de nuevo a la aplicación.') });

  /** Tells how a report to the professional ended. True when the patient has read that it has arrived. */
  showNotificado = () => this.desenlace(t('Notificar problema'), t('Notificación de error en la videoconsulta enviada al profesional.'), 'info');
  /**
   * The result tells that the notice was read, just as in `showNotificado`, and not that a report
   * arrived. Callers must not take true for a successful report.
   */
  showSinNotificar = () => this.desenlace(t('Notificar problema'), t('No se pudo enviar la notificación al profesional.'), 'danger');

  async showConsultaFinalizada(mostrarEncuesta: boolean): Promise<void> {
    // This notice does not pass through `problema`, so it has to close the open window itself.
    this.cerrar();
    const leido = await this.ventanas.avisar(ConsultaFinalizadaComponent, { title: t('Consulta finalizada'), inputs: { mostrarEncuesta } });
    // The survey is awaited, so a caller who waits for this method also waits until the survey is
    // over. If the notice was not read, no survey appears.
    if (leido && mostrarEncuesta) await this.showEncuestaVideoconsulta();
  }

  private async showEncuestaVideoconsulta(): Promise<void> {
    const title = t('Encuesta videoconsulta');
    // The survey reports its result through `contar`, which shows it under the same title. That
    // goes through `desenlace`, which does not call `cerrar`, so the message does not close the
    // survey from here.
    const cerrada = await this.ventanas.abrir(VideoconsultaEncuestaComponent, {
      title,
      inputs: { contar: (mensaje, tipo) => void this.desenlace(title, mensaje, tipo) },
      dialogClass: 'dialogo--ancho',
      long: true,
      showCloseButton: 'fixed',
      cruz: true,
    });
    // The page moves to the top only when `abrir` gives a truthy result, so the position is kept
    // otherwise.
    if (cerrada) scrollTo(0, 0);
  }

  /**
   * Informs only: it returns nothing to wait for, and it does not call `cerrar` first.
   */
  showEnCurso = () => void this.ventanas.avisar(t('Existe una videoconsulta en curso. Finalizala antes de ir a otra sección.'), { tipo: 'info' });

  /**
   * Serves the room from outside as well as the methods here that clear the screen before they
   * show something.
   */
  cerrar = () => this.ventanas.cerrar();

  /**
   * Leaving and going back ask the same question; the title and the button show which of the two
   * the patient is confirming.
   */
  confirmarSalir = () => this.confirmar(ABANDONAR, t('Salir'), t('Salir'));
  confirmarVolver = () => this.confirmar(ABANDONAR, t('Volver a las citas'), t('Aceptar'));
  confirmarCerrar = () => this.confirmar(t('¿Estás seguro de cerrar la sesión?'), t('Cerrar'), t('Cerrar'));
  confirmarNotificar = () =>
    this.confirmar(
      t('Vas a notificar al profesional que no puedes realizar la videoconsulta. ¿Deseas continuar con la notificación?'),
      t('Notificación'),
      t('Aceptar'),
    );

  /** Uses a window of its own, because no message replaces it. */
  private desenlace = (title: string, mensaje: string, tipo: Tipo) => this.ventanas.avisar(ProblemaComponent, { title, inputs: { mensaje }, tipo });

  /**
   * True only for the answer 'si', so Cancelar or a question that ends without an answer leaves
   * things as they are.
   */
  private confirmar = async (pregunta: string, titulo: string, si: string) =>
    (await this.ventanas.preguntar(pregunta, { titulo, respuestas: { no: t('Cancelar'), si } })) === 'si';

  /**
   * Common way out for problem codes, consultation states and an expired session. The result tells
   * whether the patient read the message, which callers such as `explicarEstado` pass on.
   */
  private problema(inputs: { mensaje: string; ayuda?: boolean }, title = PROBLEMA): Promise<boolean> {
    // Closes first, so that when several problems follow each other the patient sees only the
    // latest.
    this.cerrar();
    return this.ventanas.avisar(ProblemaComponent, { title, inputs, boton: t('Cerrar') });
  }
}
