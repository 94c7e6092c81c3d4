import { computed, inject, Injectable, InjectionToken, signal } from '@angular/core';
import { Router } from '@angular/router';
import { ResultadoEnvioCodigo, ResultadoVerificacionTarjeta, type VerificacionKelnu } from '@core/api/paciente/paciente.records';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { falta } from '@shared/formularios/campo';
import { fechaNacimiento } from '@shared/fechas/fecha-escrita';
import { esDni, leerDni } from '@shared/formularios/validadores';
import { StringUtils } from '@shared/textos/string-utils';
import { PasoVerificacion, VerificacionState, type Acciones } from '../verificacion.state';

/** The answers that end the visit, with the text for each. `otro` is the text for all other answers. */
type Rechazos<E extends number> = Partial<Record<E, string>> & { otro: string };

/** The same proof of identity is needed for a new password and for deleting an account. Each has its own operations and refusals. */
export interface PruebaIdentidad {
  operaciones: {
    kelnu: 'getVerificacionKelnu' | 'getVerificacionKelnuBorrado';
    usuario: 'verificarUsuario' | 'verificarUsuarioBorrado';
    codigo: 'verificarCodigo' | 'verificarCodigoBorrado';
  };
  rechazosKelnu: Rechazos<ResultadoVerificacionTarjeta>;
  rechazosEnvio: Rechazos<ResultadoEnvioCodigo>;
  /** True when an unknown patient code leads to the questions that explain how to become a user. */
  explicaAlta?: boolean;
}
export const PRUEBA_IDENTIDAD = new InjectionToken<PruebaIdentidad>('PruebaIdentidad');

export const CAPTCHA_NO_VALIDO = t('El captcha no es válido. Inténtalo de nuevo.');
export const DATOS_NO_VALIDOS = t('Los datos introducidos no son correctos. No se pudo verificar la identidad del usuario.');

const { BloqueadoTemp, Nif, FechaNac } = ResultadoVerificacionTarjeta;
const { OkSMS, OkEmail, Captcha, UsuarioSinEmail } = ResultadoEnvioCodigo;

/** The steps that ask for the patient code, for one fact about the patient, and for the security code that is sent to them. */
@Injectable()
export class IdentidadState {
  private readonly pacienteService = inject(PacienteService);
  private readonly i18nService = inject(I18nService);
  private readonly router = inject(Router);
  private readonly ventanas = ventanas();
  private readonly verificacion = inject(VerificacionState);
  private readonly prueba = inject(PRUEBA_IDENTIDAD);

  private readonly kelnuDeLaDireccion = StringUtils.getKelnuFromUrl();
  /** Null when the address contains a patient code: the wizard then starts from the beginning, even if somebody is signed in. */
  readonly registro = this.kelnuDeLaDireccion ? null : inject(GlobalService).globalData();

  readonly kelnu = signal(this.kelnuDeLaDireccion || this.registro?.kelnu || '');
  /** The patient code that the server has accepted. Empty when the session already tells who the patient is. */
  kelnuIntroducido = '';
  /** What the server asks about the patient: the DNI or the date of birth. */
  private readonly verificacionUsuarioEstado = signal<number>(0);
  readonly nif = signal('');
  readonly fechaNacimiento = signal('');
  /** Read at the first send, because a change of language changes how a date is read. */
  private timestampFechaNacimiento = '0';
  readonly campoNacimiento = fechaNacimiento();

  /** How the last code was sent. */
  private readonly estado = signal<ResultadoEnvioCodigo | null>(null);
  private readonly noEmail = signal(false);
  readonly ofreceEmail = computed(() => this.estado() === OkSMS && !this.noEmail());

  readonly errorKelnu = computed(() => falta(this.kelnu(), /^\d{8}$/.test(this.kelnu()), t('Debes introducir tu KELNU'), t('El KELNU no es válido')));
  readonly errorNif = computed(() => falta(this.nif(), esDni(this.nif()), t('Debes introducir el DNI/NIE'), t('El DNI/NIE no es válido')));
  readonly errorFecha = computed(() =>
    falta(
      this.fechaNacimiento(),
      this.campoNacimiento.leer(this.fechaNacimiento()) !== null,
      t('Debes introducir la fecha de nacimiento'),
      t('Formato de fecha incorrecto. Escríbela así: 07/03/1980'),
    ),
  );
  readonly errorCaptcha = computed(() => (this.verificacion.tokenCaptcha() ? null : t('Debes marcar la verificación')));

  readonly pideNif = computed(() => this.verificacionUsuarioEstado() === Nif);
  readonly pideFecha = computed(() => this.verificacionUsuarioEstado() === FechaNac);

  /** The actions of all steps except the last one, which belongs to the page. */
  readonly acciones: Acciones = {
    [PasoVerificacion.SinVerificar]: { errores: () => [this.errorKelnu(), this.errorCaptcha()], enviar: () => this.verificarKelnu() },
    [PasoVerificacion.KelnuVerificado]: {
      errores: () => [this.pideNif() ? this.errorNif() : null, this.pideFecha() ? this.errorFecha() : null, this.errorCaptcha()],
      enviar: () => {
        this.timestampFechaNacimiento = String(this.campoNacimiento.leer(this.fechaNacimiento()) ?? 0);
        return this.verificarUsuario();
      },
    },
    [PasoVerificacion.UsuarioVerificado]: { errores: this.verificacion.erroresCodigo, enviar: () => this.verificarCodigo() },
    [PasoVerificacion.CodigoNoVerificado]: { errores: () => [this.errorCaptcha()], enviar: () => this.verificarUsuario() },
    [PasoVerificacion.CambioAEmail]: { errores: () => [this.errorCaptcha()], enviar: () => this.verificarUsuario() },
  };

  constructor() {
    const enviado = this.verificacion.retomarCodigo(this.prueba.operaciones.codigo);
    if (!enviado) return;
    this.kelnuIntroducido = enviado.kelnu ?? '';
    this.verificacionUsuarioEstado.set(enviado.dato ?? 0);
    // Another code needs the patient's data, which are not stored.
    this.verificacion.pasoOtroCodigo = PasoVerificacion.KelnuVerificado;
  }

  /** Skips the patient code, because the session knows whose identity must be checked and what to ask. */
  empezarPorLosDatos(): void {
    this.verificacionUsuarioEstado.set(this.registro?.verificacionUsuarioEstado ?? 0);
    this.noEmail.set(!this.registro?.email);
    if (this.verificacion.pasoVerificacion() === PasoVerificacion.SinVerificar) this.verificacion.ir(PasoVerificacion.KelnuVerificado);
  }

  solicitarPorEmail(): void {
    this.estado.set(OkEmail);
    this.verificacion.ir(PasoVerificacion.CambioAEmail);
  }

  private verificarKelnu(): Promise<void> {
    const kelnu = this.kelnu();
    return this.verificacion.pedir(this.pacienteService[this.prueba.operaciones.kelnu](kelnu, this.verificacion.tokenCaptcha()), (respuesta) => {
      this.verificacionUsuarioEstado.set(respuesta.estado);
      if (respuesta.estado !== Nif && respuesta.estado !== FechaNac) return void this.kelnuRechazado(respuesta);
      this.kelnuIntroducido = kelnu;
      this.noEmail.set(!!respuesta.noEmail);
      this.verificacion.ir(PasoVerificacion.KelnuVerificado);
    });
  }

  private async kelnuRechazado({ estado, tiempoBloqueo }: VerificacionKelnu): Promise<void> {
    if (estado === ResultadoVerificacionTarjeta.Captcha) return this.verificacion.repetirCaptcha(CAPTCHA_NO_VALIDO);
    const { rechazosKelnu, explicaAlta } = this.prueba;
    const bloqueado = estado === BloqueadoTemp && (await this.ventanas.traer(this.pacienteService.getMsgTiempoBloqueo(tiempoBloqueo ?? 0, false)));
    // The patient has already read that something could not be loaded.
    if (bloqueado === undefined) return;
    const rechazo = bloqueado || rechazosKelnu[estado];
    if (rechazo || !explicaAlta) return this.verificacion.showMsgAndExit(rechazo ?? rechazosKelnu.otro);
    const respuesta = await this.ventanas.preguntar(rechazosKelnu.otro, { tipo: 'danger', respuestas: { ver: t('Ver') } });
    if (respuesta === 'ver') void this.router.navigate(['faq'], { queryParams: { creacionUsuario: true } });
  }

  /** Sends the first code, and every new one. If the last code went by e-mail, so does the next. */
  private verificarUsuario(): Promise<void> {
    return this.verificacion.pedir(
      this.pacienteService[this.prueba.operaciones.usuario](
        this.kelnuIntroducido,
        leerDni(this.nif()),
        this.timestampFechaNacimiento,
        this.i18nService.getCurrentLanguage(),
        this.verificacion.tokenCaptcha(),
        this.estado() === OkEmail,
      ),
      ({ estado, destino }) => {
        if (estado === Captcha) return this.verificacion.repetirCaptcha(CAPTCHA_NO_VALIDO);
        if (estado === UsuarioSinEmail && this.estado() === OkEmail) return this.volverAlMovil();
        this.estado.set(estado);
        const de = { asistente: this.prueba.operaciones.codigo, kelnu: this.kelnuIntroducido, dato: this.verificacionUsuarioEstado() };
        if (estado === OkSMS) this.verificacion.codigoEnviado(de, t('al móvil'), destino);
        else if (estado === OkEmail) this.verificacion.codigoEnviado(de, t('a tu dirección de correo electrónico'), destino);
        else void this.verificacion.showMsgAndExit(this.prueba.rechazosEnvio[estado] ?? this.prueba.rechazosEnvio.otro);
      },
    );
  }

  /** The health card may lack the e-mail address that the session knows. The telephone can still be used. */
  private volverAlMovil(): void {
    this.noEmail.set(true);
    this.estado.set(null);
    this.verificacion.ir(PasoVerificacion.CodigoNoVerificado);
    void this.ventanas.avisar(t('No disponemos de un correo electrónico al que enviarte el código. Puedes pedirlo de nuevo a tu móvil.'));
  }

  private verificarCodigo(): Promise<void> {
    return this.verificacion.comprobarCodigo(this.pacienteService[this.prueba.operaciones.codigo](this.kelnuIntroducido, this.verificacion.codigo()));
  }
}
