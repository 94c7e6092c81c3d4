import { computed, DestroyRef, Directive, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import type { Observable } from 'rxjs';
import { ResultadoVerificacionCodigo } from '@core/api/paciente/paciente.records';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { EnvService } from '@core/config/env.service';
import { ModalDialogService, type ModalDialogButton } from '@core/dialogs/modal-dialog.service';
import { AuthServiceJWT } from '@core/auth/auth-jwt.service';
import { AuthenticationService } from '@core/session/authentication.service';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { faltasContrasena } from '@shared/formularios/contrasena';
import { formulario } from '@shared/formularios/formulario';
import { reglasContrasena } from '@shared/formularios/validadores';

/** Where a patient stands on the way to proving who they are. */
export enum PasoVerificacion {
  SinVerificar,
  /** The patient code exists: its owner's data are asked for. */
  KelnuVerificado,
  /** A security code is on its way. */
  UsuarioVerificado,
  CodigoNoVerificado,
  /** A new code is wanted, by e-mail. */
  CambioAEmail,
  CodigoVerificado,
}

/** What a wizard says around its steps. */
export interface TextosVerificacion {
  titulo: string;
  introduccion: readonly string[];
  /** The same for the last step. */
  tituloFinal: string;
  introduccionFinal?: readonly string[];
  /** What the steps are called, each with the last value at which it is the one to do. */
  pasos: readonly (readonly [PasoVerificacion, string])[];
  accionFinal: string;
  /** Glyphs of the button. */
  icono?: string;
  iconoFinal: string;
  /** The last step cannot be taken back. */
  sinVuelta?: boolean;
}

/** What the button does at a step: with a fault in a field it shows the faults, else it sends. */
export interface Accion {
  errores?: () => readonly (string | null)[];
  enviar: () => void;
}

export interface Progreso {
  titulo: string;
  texto: string;
}

const VERIFICANDO: Progreso = { titulo: t('Verificación de identidad'), texto: t('Verificando...') };

export const ERROR_VALIDACION = t('Se ha producido un error al realizar la validación. Inténtalo más tarde.');
export const ERROR_CONTRASENA = t('No se ha podido guardar la contraseña. Inténtalo más tarde.');

/** For the wizards that end with a new password. */
export const TEXTOS_CONTRASENA = {
  tituloFinal: t('Contraseña'),
  introduccionFinal: [t('La contraseña debe tener un mínimo de 8 caracteres y combinar mayúsculas, minúsculas, números y caracteres especiales.')],
  accionFinal: t('Guardar'),
  icono: 'icon-upload',
  iconoFinal: 'icon-upload',
} as const;

/** Seconds for which a security code is good. */
const coundDownMax = 600;

/** What the wizards share: the step on screen, the security code with its countdown, the new password, and the ways out. */
@Directive()
export abstract class Verificacion {
  protected readonly pacienteService = inject(PacienteService);
  protected readonly envService = inject(EnvService);
  protected readonly modalDialogService = inject(ModalDialogService);
  protected readonly i18nService = inject(I18nService);
  protected readonly authenticationService = inject(AuthenticationService);
  protected readonly router = inject(Router);
  protected readonly jwt = inject(AuthServiceJWT);
  private readonly destroyRef = inject(DestroyRef);

  abstract readonly textos: TextosVerificacion;
  protected abstract readonly acciones: Partial<Record<PasoVerificacion, Accion>>;

  readonly pasoVerificacion = signal(PasoVerificacion.SinVerificar);
  /** Each step brings its own faults. */
  private readonly form = formulario({});
  readonly formShowErrors = this.form.enviado;
  /** The captcha's answer; every step that asks for one asks anew. */
  readonly tokenCaptcha = signal('');
  /** Too many wrong codes: there is nothing left to send. */
  readonly validacionBloqueada = signal(false);

  readonly codigo = signal('');
  readonly errorCodigo = signal('');
  /** How the code was sent, and where to. */
  readonly msgMetodoEnvio = signal('');
  readonly msgMetodoEnvioMovil = signal('');
  /** Seconds left for the code. */
  readonly countDown = signal(0);
  private countDownIdInterval?: ReturnType<typeof setInterval>;

  readonly passNueva = signal('');
  readonly passRepite = signal('');
  /** What the new password still lacks. One that is too short hears nothing else. */
  readonly erroresPass = computed(() => {
    if (!reglasContrasena(this.passNueva()).pwlength) return [t('La longitud tiene que ser mayor o igual que 8 caracteres')];
    return faltasContrasena(this.passNueva());
  });
  readonly errorRepite = computed(() => (!this.passNueva() || this.passRepite() === this.passNueva() ? null : t('Las contraseñas deben coincidir')));

  private pidiendo = false;

  /** Hidden while the app starts anew with what was proved here. */
  readonly oculta = this.authenticationService.isReiniciando;
  readonly esFinal = computed(() => this.pasoVerificacion() === PasoVerificacion.CodigoVerificado);

  constructor() {
    this.destroyRef.onDestroy(() => clearInterval(this.countDownIdInterval));
  }

  nextStep(): void {
    // Two presses in a row, before the progress dialog covers the page, are one.
    if (this.pidiendo) return;
    const accion = this.acciones[this.pasoVerificacion()];
    if (!this.form.comprobar(!accion?.errores?.().some(Boolean))) return;
    this.formShowErrors.set(false);
    accion?.enviar();
  }

  /** Ends the session where there is one, and leads to where one signs in. */
  salir(): void {
    if (this.jwt.isLoggedIn()) this.authenticationService.logout(true);
    else if (this.envService.isPhoneApp()) void this.router.navigate(['login']);
    else this.authenticationService.logoutAndRedirect();
  }

  protected readonly erroresContrasena = () => [...this.erroresPass(), this.errorRepite()];

  limpiaPass(): void {
    this.passNueva.set('');
    this.passRepite.set('');
  }

  ir(paso: PasoVerificacion): void {
    this.formShowErrors.set(false);
    this.tokenCaptcha.set('');
    this.pasoVerificacion.set(paso);
  }

  /**
   * Sends a request behind a progress dialog. A patient who leaves meanwhile does not call it back, but its answer
   * then changes nothing any more. Without an answer another dialog has told the patient already.
   */
  protected pedir<T>(peticion: Observable<T>, responder: (respuesta: T) => void, fallar: () => void, { texto, titulo } = VERIFICANDO): void {
    const dialogo = this.modalDialogService.openProgressBarDialog(texto, titulo);
    const terminar = (despues?: () => void) => {
      this.pidiendo = false;
      dialogo.close();
      if (!this.destroyRef.destroyed) despues?.();
    };
    this.pidiendo = true;
    this.destroyRef.onDestroy(() => dialogo.close());
    peticion.subscribe({ next: (respuesta) => terminar(() => responder(respuesta)), error: () => terminar(fallar), complete: () => terminar() });
  }

  protected readonly errorValidacion = () => void this.modalDialogService.openDialog(ERROR_VALIDACION);

  // The security code

  protected codigoEnviado(metodo: string, destino: string | null | undefined): void {
    this.msgMetodoEnvio.set(metodo);
    this.msgMetodoEnvioMovil.set(destino ?? '');
    this.ir(PasoVerificacion.UsuarioVerificado);
    this.startCountDown();
  }

  protected readonly erroresCodigo = () => [this.codigo().length < 6 ? t('El código debe tener 6 dígitos') : null];

  protected comprobarCodigo(peticion: Observable<ResultadoVerificacionCodigo>, pasoSiCaduco = PasoVerificacion.CodigoNoVerificado): void {
    const { Ok, CodigoCaducado, ValidacionBloqueada } = ResultadoVerificacionCodigo;
    const responder = (resultado: ResultadoVerificacionCodigo) => {
      if (resultado === Ok) return this.ir(PasoVerificacion.CodigoVerificado);
      if (resultado === CodigoCaducado) return this.descartarCodigo(t('El código introducido ha caducado.'), pasoSiCaduco);
      this.descartarCodigo(t('El código introducido no es válido.'));
      if (resultado !== ValidacionBloqueada) return;
      this.validacionBloqueada.set(true);
      this.showMsgAndExit(
        t(
          'El código introducido no es válido. Has realizado varios intentos incorrectos por lo que la validación se ha desactivado temporalmente para tu KELNU.',
        ),
      );
    };
    this.pedir(peticion, responder, this.errorValidacion);
  }

  /** The code is of no use any more: says why, and offers a new one. */
  private descartarCodigo(error: string, paso = PasoVerificacion.CodigoNoVerificado): void {
    this.errorCodigo.set(error);
    this.codigo.set('');
    this.ir(paso);
    this.modalDialogService.openDialog(error);
  }

  /** Time goes on while a phone sleeps, so the seconds are reckoned and not counted. */
  private startCountDown(): void {
    const fin = Date.now() + coundDownMax * 1000;
    clearInterval(this.countDownIdInterval);
    this.countDown.set(coundDownMax);
    this.countDownIdInterval = setInterval(() => {
      if (this.pasoVerificacion() !== PasoVerificacion.UsuarioVerificado) return clearInterval(this.countDownIdInterval);
      this.countDown.set(Math.max(0, Math.ceil((fin - Date.now()) / 1000)));
      // A code that was sent in time is judged by the server.
      if (this.countDown() || this.pidiendo) return;
      clearInterval(this.countDownIdInterval);
      this.descartarCodigo(t('El código de seguridad ha caducado.'));
    }, 1000);
  }

  // Messages that end the visit

  protected showMsgAndExit(mensaje: string, tipo = 'danger', seguir = () => this.trasMensaje()): void {
    this.mostrar(mensaje, { text: t('Aceptar'), buttonClass: `btn btn-${tipo}`, onAction: () => (seguir(), true) });
  }

  /** Where a message that ends the visit leads. */
  protected trasMensaje(): void {
    this.salir();
  }

  protected mostrar(mensaje: string, boton: ModalDialogButton): void {
    this.modalDialogService.openDialog(mensaje, '', '', [boton]);
  }
}
