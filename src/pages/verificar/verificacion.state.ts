import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import type { Observable } from 'rxjs';
import { ResultadoVerificacionCodigo } from '@core/api/paciente/paciente.records';
import { EnvService } from '@core/config/env.service';
import { ventanas, type Tipo } from '@core/dialogs/ventanas';
import { AuthServiceJWT } from '@core/auth/auth-jwt.service';
import { AuthenticationService } from '@core/session/authentication.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { formulario } from '@shared/formularios/formulario';
import { envio } from '@shared/peticiones/envio';

/** Where a patient stands on the way to proving who they are. */
export enum PasoVerificacion {
  SinVerificar = 1,
  /** The patient code exists: its owner's data are asked for. */
  KelnuVerificado,
  /** A security code is on its way. */
  UsuarioVerificado,
  CodigoNoVerificado,
  /** A new code is wanted, by e-mail. */
  CambioAEmail,
  CodigoVerificado,
}

/** What the button does at a step: with a fault in a field it shows the faults, else it sends. */
interface Accion {
  errores?: () => readonly (string | null)[];
  enviar: () => Promise<void>;
}
export type Acciones = Partial<Record<PasoVerificacion, Accion>>;

const VERIFICANDO = { titulo: t('Verificación de identidad'), progreso: t('Verificando...') };

const ERROR_VALIDACION = t('Se ha producido un error al realizar la validación. Inténtalo más tarde.');

/** Seconds for which a security code is good. */
const coundDownMax = 600;

/**
 * What every wizard has: the step on screen, the security code with its countdown, and the ways out. The page provides it,
 * and says what the button does at each step; the frame and the steps inject it.
 */
@Injectable()
export class VerificacionState {
  private readonly envService = inject(EnvService);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly router = inject(Router);
  private readonly jwt = inject(AuthServiceJWT);
  private readonly ventanas = ventanas();
  /** One request at a time, whichever step sends it. */
  readonly envio = envio();

  /** Where a message that ends the visit leads. */
  trasMensaje = () => this.salir();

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

  /** Hidden while the app starts anew with what was proved here. */
  readonly oculta = this.authenticationService.isReiniciando;
  readonly esFinal = computed(() => this.pasoVerificacion() === PasoVerificacion.CodigoVerificado);

  constructor() {
    inject(DestroyRef).onDestroy(() => clearInterval(this.countDownIdInterval));
  }

  nextStep(acciones: Acciones): void {
    const accion = acciones[this.pasoVerificacion()];
    if (!this.form.comprobar(!accion?.errores?.().some(Boolean))) return;
    this.formShowErrors.set(false);
    void accion?.enviar();
  }

  /** Ends the session where there is one, and leads to where one signs in. */
  salir(): void {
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
   * A step of the proof. Unlike the write at the end, it is of no use to whoever has left meanwhile, and tells them nothing. One that
   * was not done, for whatever reason, has used up the captcha's answer too.
   */
  async pedir<T>(peticion: Observable<T>, responder: (respuesta: T) => unknown): Promise<void> {
    const hecho = await this.envio.enviar(peticion, { ...VERIFICANDO, fallo: () => this.ventanas.avisar(ERROR_VALIDACION) });
    if (hecho?.enPantalla) responder(hecho.respuesta);
    else if (hecho === null) this.tokenCaptcha.set('');
  }

  /** The captcha's answer serves once. What was typed stays, and the patient tries again from here. */
  repetirCaptcha(mensaje: string): void {
    this.tokenCaptcha.set('');
    void this.ventanas.avisar(mensaje);
  }

  // The security code

  codigoEnviado(metodo: string, destino: string | null | undefined): void {
    this.msgMetodoEnvio.set(metodo);
    this.msgMetodoEnvioMovil.set(destino ?? '');
    this.codigo.set('');
    this.ir(PasoVerificacion.UsuarioVerificado);
    this.startCountDown();
  }

  readonly erroresCodigo = () => [this.codigo().length !== 6 ? t('El código debe tener 6 dígitos') : null];

  comprobarCodigo(peticion: Observable<ResultadoVerificacionCodigo>, pasoSiCaduco = PasoVerificacion.CodigoNoVerificado): Promise<void> {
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

  /** The code is of no use any more: says why, and offers a new one. */
  private descartarCodigo(error: string, paso = PasoVerificacion.CodigoNoVerificado): void {
    this.errorCodigo.set(error);
    this.codigo.set('');
    this.ir(paso);
    void this.ventanas.avisar(error);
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
      if (this.countDown() || this.envio.enCurso()) return;
      clearInterval(this.countDownIdInterval);
      this.descartarCodigo(t('El código de seguridad ha caducado.'));
    }, 1000);
  }

  // Messages that end the visit

  async showMsgAndExit(mensaje: string): Promise<void> {
    if (await this.ventanas.avisar(mensaje)) this.trasMensaje();
  }

  /** The same for the outcome of the write at the end, which is told wherever the patient is by now. */
  async despedir(mensaje: string, tipo?: Tipo): Promise<void> {
    if (await this.envio.avisar(mensaje, { tipo })) this.trasMensaje();
  }
}
