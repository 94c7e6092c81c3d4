import { computed, DestroyRef, Directive, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import type { Observable } from 'rxjs';
import { ResultadoVerificacionCodigo } from '@core/api/paciente/paciente.records';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { EnvService } from '@core/config/env.service';
import { ventanas, type Tipo } from '@core/dialogs/ventanas';
import { AuthServiceJWT } from '@core/auth/auth-jwt.service';
import { AuthenticationService } from '@core/session/authentication.service';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { faltasContrasena } from '@shared/formularios/contrasena';
import { formulario } from '@shared/formularios/formulario';
import { reglasContrasena } from '@shared/formularios/validadores';
import { envio } from '@shared/peticiones/envio';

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
  enviar: () => Promise<void>;
}

const VERIFICANDO = { titulo: t('Verificación de identidad'), progreso: t('Verificando...') };

const ERROR_VALIDACION = t('Se ha producido un error al realizar la validación. Inténtalo más tarde.');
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
  protected readonly ventanas = ventanas();
  protected readonly envio = envio();
  protected readonly i18nService = inject(I18nService);
  protected readonly authenticationService = inject(AuthenticationService);
  protected readonly router = inject(Router);
  protected readonly jwt = inject(AuthServiceJWT);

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

  /** Hidden while the app starts anew with what was proved here. */
  readonly oculta = this.authenticationService.isReiniciando;
  readonly esFinal = computed(() => this.pasoVerificacion() === PasoVerificacion.CodigoVerificado);

  constructor() {
    inject(DestroyRef).onDestroy(() => clearInterval(this.countDownIdInterval));
  }

  nextStep(): void {
    const accion = this.acciones[this.pasoVerificacion()];
    if (!this.form.comprobar(!accion?.errores?.().some(Boolean))) return;
    this.formShowErrors.set(false);
    void accion?.enviar();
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

  /** A step of the proof. Unlike the write at the end, it is of no use to whoever has left meanwhile, and tells them nothing. */
  protected async pedir<T>(peticion: Observable<T>, responder: (respuesta: T) => unknown): Promise<void> {
    const hecho = await this.envio.enviar(peticion, { ...VERIFICANDO, fallo: () => this.ventanas.avisar(ERROR_VALIDACION) });
    if (hecho?.enPantalla) responder(hecho.respuesta);
  }

  // The security code

  protected codigoEnviado(metodo: string, destino: string | null | undefined): void {
    this.msgMetodoEnvio.set(metodo);
    this.msgMetodoEnvioMovil.set(destino ?? '');
    this.ir(PasoVerificacion.UsuarioVerificado);
    this.startCountDown();
  }

  protected readonly erroresCodigo = () => [this.codigo().length < 6 ? t('El código debe tener 6 dígitos') : null];

  protected comprobarCodigo(peticion: Observable<ResultadoVerificacionCodigo>, pasoSiCaduco = PasoVerificacion.CodigoNoVerificado): Promise<void> {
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

  protected async showMsgAndExit(mensaje: string): Promise<void> {
    if (await this.ventanas.avisar(mensaje)) this.trasMensaje();
  }

  /** The same for the outcome of the write at the end, which is told wherever the patient is by now. */
  protected async despedir(mensaje: string, tipo?: Tipo): Promise<void> {
    if (await this.envio.avisar(mensaje, { tipo })) this.trasMensaje();
  }

  /** Where a message that ends the visit leads. */
  protected trasMensaje(): void {
    this.salir();
  }
}
