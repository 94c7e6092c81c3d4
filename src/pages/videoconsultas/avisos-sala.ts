/*
 * Shows the notices, questions and survey of a video consultation room as modal windows. Notices
 * and the survey pass through `abrir`, which keeps the last window and closes it before it opens
 * the next, so they never pile up. Problem codes and consultation states are turned into texts by
 * two tables, with a general text for anything they lack. The class is not provided in root:
 * whoever uses it must provide it, and its injector goes with each window opened through `abrir`.
 */
import { inject, Injectable, Injector, type Type } from '@angular/core';
import { EstadoVideoconsulta } from '@core/api/videoconsulta/videoconsulta.records';
import { EnvService } from '@core/config/env.service';
import { ModalDialogService, type DialogRef, type ModalDialogOptions } from '@core/dialogs/modal-dialog.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import type { TipoErrorVideoconsulta } from '@shared/videoconsulta/reunion';
import { ConsultaFinalizadaComponent } from './consulta-finalizada.component';
import { ProblemaComponent } from './problema.component';
import { VideoconsultaEncuestaComponent } from './videoconsulta-encuesta.component';

/**
 * Text of two listed problems and also the fallback for a code that the table lacks.
 */
const NO_SE_PUDO = t('No se pudo establecer la videoconsulta.');
/**
 * Shared by the questions for leaving and for going back, which differ only in title and button.
 */
const ABANDONAR = t('¿Estás seguro de abandonar la videoconsulta?');

/** What the patient reads, and whether it helps to try again or to tell the professional. */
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
  'error:toggleCamera': { mensaje: t('No se ha podido activar otra cámara. No está disponible.') },
  'error:generic': { mensaje: t('No se ha podido realizar la acción. Inténtalo más tarde.') },
  'error.firefox': {
    mensaje: t(
      'Algunas versiones de Firefox 32 bits pueden afectar a la calidad de la videoconsulta. Te recomendamos que te asegures que tu version de Firefox es de 64 bits, o usa un navegador Chrome, Microsoft Edge o Safari.',
    ),
  },
};

/**
 * States with an explanation of their own. Any state left out is answered with the text for a link
 * that is not valid.
 */
const INACTIVAS: Partial<Record<EstadoVideoconsulta, string>> = {
  [EstadoVideoconsulta.expirado]: t('La videoconsulta no está ya disponible. Revisa tus citas.'),
  [EstadoVideoconsulta.tokenCaducado]: t('El enlace ha caducado. Accede a la videoconsulta desde tus citas.'),
  [EstadoVideoconsulta.finalizada]: t('El profesional ha finalizado la videoconsulta tras no detectar que te hayas presentado a la misma.'),
  [EstadoVideoconsulta.cambioModalidad]: t(
    'Esta cita ha sido cambiada a modalidad telefónica. El profesional se pondrá en contacto contigo mediante una llamada de teléfono.',
  ),
};

/** What the room tells and asks. All of it goes with the page: nothing stays over what comes after it. */
@Injectable()
export class AvisosSala {
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly envService = inject(EnvService);
  private readonly injector = inject(Injector);
  /**
   * The last window opened through `abrir`. It is not cleared when that window closes, so
   * `close()` can be called on one that is already closed. Questions from `confirmar` are not kept
   * here.
   */
  private abierto?: DialogRef;

  showError(tipo: unknown): void {
    // The code can be any value, so the lookup may find nothing. Examples: 'error:join' gives its
    // text with `ayuda` true, 'error:toggleCamera' gives its text with `ayuda` false by default,
    // and an unknown code gives NO_SE_PUDO with `ayuda` false.
    const { mensaje, ayuda = false } = PROBLEMAS[tipo as TipoErrorVideoconsulta] ?? { mensaje: NO_SE_PUDO };
    // The Firefox code is advice, not a failure, hence the milder title. It is written with a dot
    // where the other codes have a colon, and the comparison depends on that. The caller does not
    // wait for the notice to close.
    void this.avisar(ProblemaComponent, tipo === 'error.firefox' ? t('Aviso') : t('Notificación de problema'), { mensaje, ayuda }, t('Cerrar'));
  }

  /** The consultation is not to be joined. */
  showInfoVideoconsultaError(estado: number | null | undefined): Promise<unknown> {
    // An expired link has two texts: in the phone app the patient is told to sign in first,
    // elsewhere to go through their appointments.
    const caducadoEnMovil = estado === EstadoVideoconsulta.tokenCaducado && this.envService.isPhoneApp();
    // The phone case is decided before the table is read, because the table has its own text for
    // tokenCaducado. A null, undefined or unlisted state falls through to the last text.
    const mensaje = caducadoEnMovil
      ? t('El enlace ha caducado. Inicia sesión en Velmora y accede a la videoconsulta desde tus citas.')
      : (INACTIVAS[estado as EstadoVideoconsulta] ?? t('El enlace no es válido. Accede a la videoconsulta desde tus citas.'));
    return this.avisar(ProblemaComponent, t('Notificación de problema'), { mensaje }, t('Cerrar'));
  }

  async showConsultaFinalizada(mostrarEncuesta: boolean): Promise<void> {
    const leido = await this.avisar(ConsultaFinalizadaComponent, t('Consulta finalizada'), { mostrarEncuesta }, t('Aceptar'));
    // The survey follows only if the patient pressed the button. A notice closed in another way,
    // such as by a newer one, leads to no survey.
    if (leido && mostrarEncuesta) this.showEncuestaVideoconsulta();
  }

  private showEncuestaVideoconsulta(): void {
    const encuesta = this.abrir(VideoconsultaEncuestaComponent, {
      title: t('Encuesta videoconsulta'),
      largo: true,
      showCloseButton: 'fixed',
    });
    // Not awaited, so `showConsultaFinalizada` settles while the survey is still open. The page
    // goes back to the top once the survey closes, however that happens.
    void encuesta.closed.then(() => scrollTo(0, 0));
  }

  /**
   * These are arrow functions in fields, so they can be passed on as callbacks without losing
   * `this`.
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

  /**
   * Only the answer 'si' counts as consent. Cancelar, or any other result of the question, gives
   * false.
   */
  private confirmar = async (pregunta: string, titulo: string, si: string) =>
    (await this.modalDialogService.preguntar(pregunta, { titulo, respuestas: { no: t('Cancelar'), si } })) === 'si';

  /** Whether the patient has read it; not so when the page has gone, or a newer notice has come. */
  private async avisar(contenido: Type<unknown>, title: string, inputs: Record<string, unknown>, text: string): Promise<boolean> {
    // Stays false unless the button runs `onAction`. The promise settles on any kind of closing,
    // so this variable is what tells a notice that was read from one that was taken away.
    let leido = false;
    const onAction = () => (leido = true);
    await this.abrir(contenido, { title, inputs, showCloseButton: false, actionButtons: [{ text, buttonClass: 'btn btn-default', onAction }] })
      .closed;
    return leido;
  }

  private abrir(contenido: Type<unknown>, options: Omit<ModalDialogOptions, 'content'>): DialogRef {
    // Must come before the new window is stored, or the reference to the old one would be lost.
    // Closing it also lets the `avisar` that waits on it go on, with false as its result.
    this.abierto?.close();
    // `injector` stands after the spread, so the options cannot replace it.
    return (this.abierto = this.modalDialogService.openWindow(contenido, { ...options, injector: this.injector }));
  }
}
