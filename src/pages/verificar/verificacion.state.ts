import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import type { Observable } from 'rxjs';
import { ResultadoVerificacionCodigo } from '@core/api/paciente/paciente.records';
import { EnvService } from '@core/config/env.service';
import { ventanas, type Tipo } from '@core/dialogs/ventanas';
import { AuthServiceJWT } from '@core/auth/auth-jwt.service';
import { AuthenticationService } from '@core/session/authentication.service';
import { GlobalService } from '@core/session/global.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { formulario } from '@shared/formularios/formulario';
import { envio } from '@shared/peticiones/envio';
import { guardarCodigo, olvidarCodigo, recuperarCodigo, type CodigoEnviado } from './codigo-enviado';

/** The steps by which a patient proves their identity. */
export enum PasoVerificacion {
  SinVerificar = 1,
  /** The patient code exists. The next step asks for data of that patient. */
  KelnuVerificado,
  /** A security code was sent. */
  UsuarioVerificado,
  CodigoNoVerificado,
  /** The patient wants a new code by e-mail. */
  CambioAEmail,
  CodigoVerificado,
}

/** The action of the button in a step. If a field has an error, the button shows the errors; otherwise it sends. */
interface Accion {
  errores?: () => readonly (string | null)[];
  enviar: () => Promise<void>;
}
export type Acciones = Partial<Record<PasoVerificacion, Accion>>;

const VERIFICANDO = { titulo: t('Verificación de identidad'), progreso: t('Verificando...') };

const ERROR_VALIDACION = t('Se ha producido un error al realizar la validación. Inténtalo más tarde.');

/** Seconds for which a security code is valid. */
const coundDownMax = 600;

/**
 * What all wizards share: the step on screen, the security code with its countdown, and the ways to leave. The page provides
 * it, and defines what the button does in each step. The frame and the steps inject it.
 */
@Injectable()
export class VerificacionState {
  private readonly envService = inject(EnvService);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly router = inject(Router);
  private readonly jwt = inject(AuthServiceJWT);
  private readonly titular = inject(GlobalService).globalData().kelnu ?? null;
  private readonly ventanas = ventanas();
  /** Allows one request at a time, for all steps together. */
  readonly envio = envio();

  /** Runs after a message that ends the visit. */
  trasMensaje = () => this.salir();

  readonly pasoVerificacion = signal(PasoVerificacion.SinVerificar);
  /** Has no fields of its own: each step has its own errors. */
  private readonly form = formulario({});
  readonly formShowErrors = this.form.enviado;
  /** The answer to the captcha. Every step with a captcha needs a new one. */
  readonly tokenCaptcha = signal('');
  /** True after too many wrong codes: then the patient can send nothing more. */
  readonly validacionBloqueada = signal(false);

  readonly codigo = signal('');
  readonly errorCodigo = signal('');
  /** How the code was sent, and its destination. */
  readonly msgMetodoEnvio = signal('');
  readonly msgMetodoEnvioMovil = signal('');
  /** The seconds for which the code is still valid. */
  readonly countDown = signal(0);
  private countDownIdInterval?: ReturnType<typeof setInterval>;
  /** The step in which the patient asks for another code. */
  pasoOtroCodigo = PasoVerificacion.CodigoNoVerificado;

  /** Hides the wizard while the app restarts with the proved identity. */
  readonly oculta = this.authenticationService.isReiniciando;
  readonly esFinal = computed(() => this.pasoVerificacion() === PasoVerificacion.CodigoVerificado);

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      clearInterval(this.countDownIdInterval);
      olvidarCodigo();
    });
  }

  nextStep(acciones: Acciones): void {
    const accion = acciones[this.pasoVerificacion()];
    if (!this.form.comprobar(!accion?.errores?.().some(Boolean))) return;
    this.formShowErrors.set(false);
    if (this.esFinal()) olvidarCodigo();
    void accion?.enviar();
  }

  /** Ends the session, if there is one, and leads to the sign-in. */
  salir(): void {
    olvidarCodigo();
    if (this.jwt.isLoggedIn()) this.authenticationService.logout({ expired: true });
    else if (this.envService.isPhoneApp()) void this.router.navigate(['login']);
    else this.authenticationService.logoutAndRedirect();
  }

  ir(paso: PasoVerificacion): void {
    this.formShowErrors.set(false);
    this.tokenCaptcha.set('');
    this.pasoVerificacion.set(paso);
  }

  /**
   * Sends a step of the proof. It is useless to a patient who has left the page, so it tells them nothing then. The last
   * step, which writes, is different. However a request ended, it has used the captcha's answer.
   */
  async pedir<T>(peticion: Observable<T>, responder: (respuesta: T) => unknown): Promise<void> {
    const hecho = await this.envio.enviar(peticion, { ...VERIFICANDO, fallo: () => this.ventanas.avisar(ERROR_VALIDACION) });
    if (hecho?.enPantalla) responder(hecho.respuesta);
    if (hecho !== undefined) this.tokenCaptcha.set('');
  }

  /** The captcha's answer can be used only once. The typed text stays, and the patient tries again from this step. */
  repetirCaptcha(mensaje: string): void {
    this.tokenCaptcha.set('');
    void this.ventanas.avisar(mensaje);
  }

  // The security code

  codigoEnviado(de: Pick<CodigoEnviado, 'asistente' | 'kelnu' | 'dato'>, metodo: string, destino: string | null | undefined): void {
    const enviado = { ...de, titular: this.titular, metodo, destino: destino ?? '', fin: Date.now() + coundDownMax * 1000 };
    guardarCodigo(enviado);
    this.esperarCodigo(enviado);
  }

  /** Goes on with the code that this wizard had sent before a reload. Null when there is none. */
  retomarCodigo(asistente: string): CodigoEnviado | null {
    const enviado = recuperarCodigo(asistente, this.titular);
    if (enviado) this.esperarCodigo(enviado);
    return enviado;
  }

  private esperarCodigo({ metodo, destino, fin }: CodigoEnviado): void {
    this.msgMetodoEnvio.set(metodo);
    this.msgMetodoEnvioMovil.set(destino);
    this.codigo.set('');
    this.errorCodigo.set('');
    this.ir(PasoVerificacion.UsuarioVerificado);
    this.startCountDown(fin);
  }

  readonly erroresCodigo = () => [this.codigo().length !== 6 ? t('El código debe tener 6 dígitos') : null];

  comprobarCodigo(peticion: Observable<ResultadoVerificacionCodigo>, pasoSiCaduco = this.pasoOtroCodigo): Promise<void> {
    const { Ok, CodigoCaducado, ValidacionBloqueada } = ResultadoVerificacionCodigo;
    const responder = (resultado: ResultadoVerificacionCodigo) => {
      if (resultado === Ok) return this.ir(PasoVerificacion.CodigoVerificado);
      if (resultado === CodigoCaducado) return this.descartarCodigo(t('El código introducido ha caducado.'), pasoSiCaduco);
      this.descartarCodigo(t('El código introducido no es válido.'));
      if (resultado !== ValidacionBloqueada) return;
      this.validacionBloqueada.set(true);
      void this.showMsgAndExit(
        t(
          'El código introducido no es válido. Has realizado varios intentos incorrectos por lo que la validación se ha desactivado temporalmente para tu KELNU.',
        ),
      );
    };
    return this.pedir(peticion, responder);
  }

  /** The code is no longer valid. Tells the patient why, and offers a new code. */
  private descartarCodigo(error: string, paso = this.pasoOtroCodigo): void {
    olvidarCodigo();
    this.errorCodigo.set(error);
    this.codigo.set('');
    this.ir(paso);
    void this.ventanas.avisar(error);
  }

  /** Calculates the seconds from the clock, because a timer stops while the phone sleeps. */
  private startCountDown(fin: number): void {
    const quedan = () => Math.max(0, Math.ceil((fin - Date.now()) / 1000));
    clearInterval(this.countDownIdInterval);
    this.countDown.set(quedan());
    this.countDownIdInterval = setInterval(() => {
      if (this.pasoVerificacion() !== PasoVerificacion.UsuarioVerificado) return clearInterval(this.countDownIdInterval);
      this.countDown.set(quedan());
      // If a code was sent in time, the server decides about it.
      if (this.countDown() || this.envio.enCurso()) return;
      clearInterval(this.countDownIdInterval);
      this.descartarCodigo(t('El código de seguridad ha caducado.'));
    }, 1000);
  }

  // Messages that end the visit

  /** After Back, the patient is still here, and can correct what they have typed. */
  async showMsgAndExit(mensaje: string): Promise<void> {
    const respuesta = await this.ventanas.preguntar(mensaje, { tipo: 'danger', respuestas: { salir: t('Aceptar') } });
    if (respuesta === 'salir') this.trasMensaje();
  }

  /** The same for the result of the last step, which the patient reads on whatever page they are now. */
  async despedir(mensaje: string, tipo?: Tipo): Promise<void> {
    if (await this.envio.avisar(mensaje, { tipo })) this.trasMensaje();
  }
}
