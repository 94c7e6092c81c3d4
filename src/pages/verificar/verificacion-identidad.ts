import { computed, Directive, inject, signal } from '@angular/core';
import { ResultadoEnvioCodigo, ResultadoVerificacionTarjeta, type VerificacionKelnu } from '@core/api/paciente/paciente.records';
import { GlobalService } from '@core/session/global.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { falta } from '@shared/formularios/campo';
import { esDni } from '@shared/formularios/validadores';
import { StringUtils } from '@shared/textos/string-utils';
import { formatoFecha, timestampFecha } from '@shared/formularios/fecha-escrita';
import { PasoVerificacion, Verificacion, type Accion } from './verificacion';

/** Answers that end the visit, and what they mean to the patient; `otro` is for those that are not listed. */
export type Rechazos<E extends number> = Partial<Record<E, string>> & { otro: string };

/** The same proof stands before a new password and before the end of an account, each with operations of its own. */
interface Operaciones {
  kelnu: 'getVerificacionKelnu' | 'getVerificacionKelnuBorrado';
  usuario: 'verificarUsuario' | 'verificarUsuarioBorrado';
  codigo: 'verificarCodigo' | 'verificarCodigoBorrado';
}

export const CAPTCHA_NO_VALIDO = t('El captcha no es válido. Inténtalo de nuevo.');
export const DATOS_NO_VALIDOS = t('Los datos introducidos no son correctos. No se pudo verificar la identidad del usuario.');

const { BloqueadoTemp, Nif, FechaNac } = ResultadoVerificacionTarjeta;
const { OkSMS, OkEmail } = ResultadoEnvioCodigo;

/** A wizard that asks for the patient code, a datum of its owner, and the code that is sent to them. */
@Directive()
export abstract class VerificacionIdentidad extends Verificacion {
  protected readonly globalService = inject(GlobalService);

  protected abstract readonly operaciones: Operaciones;
  protected abstract readonly rechazosKelnu: Rechazos<ResultadoVerificacionTarjeta>;
  protected abstract readonly rechazosEnvio: Rechazos<ResultadoEnvioCodigo>;

  private readonly kelnuDeLaDireccion = StringUtils.getKelnuFromUrl();
  /** A code in the address starts from the beginning, whoever is signed in. */
  protected readonly registro = this.kelnuDeLaDireccion ? null : this.globalService.globalData();

  readonly kelnu = signal(this.kelnuDeLaDireccion || this.registro?.kelnu || '');
  /** The code that the server knows. Empty where the session says who is asking. */
  protected kelnuIntroducido = '';
  /** What the server wants to know of the code's owner. */
  readonly verificacionUsuarioEstado = signal<number>(0);
  readonly nif = signal('');
  readonly fechaNacimiento = signal('');
  /** Read when it is first sent: a change of language changes how dates are written. */
  private timestampFechaNacimiento = '0';
  readonly formato = computed(() => formatoFecha(this.envService.isPhoneApp(), this.i18nService.getCurrentLanguage()));

  /** The way of the last code. */
  private readonly estado = signal<ResultadoEnvioCodigo | null>(null);
  private readonly noEmail = signal(false);
  readonly ofreceEmail = computed(() => this.estado() === OkSMS && !this.noEmail());

  readonly errorKelnu = computed(() => falta(this.kelnu(), /^\d{8}$/.test(this.kelnu()), t('Debes introducir tu KELNU'), t('El KELNU no es válido')));
  readonly errorNif = computed(() => falta(this.nif(), esDni(this.nif()), t('Debes introducir el DNI/NIE'), t('El DNI/NIE no es válido')));
  readonly errorFecha = computed(() =>
    falta(
      this.fechaNacimiento(),
      this.formato().patron.test(this.fechaNacimiento()),
      t('Debes introducir la fecha de nacimiento'),
      t('Formato de fecha incorrecto'),
    ),
  );
  readonly errorCaptcha = computed(() => (this.tokenCaptcha() ? null : t('Debes marcar la verificación')));

  readonly pideNif = computed(() => this.verificacionUsuarioEstado() === Nif);
  readonly pideFecha = computed(() => this.verificacionUsuarioEstado() === FechaNac);

  protected override readonly acciones: Partial<Record<PasoVerificacion, Accion>> = {
    [PasoVerificacion.SinVerificar]: { errores: () => [this.errorKelnu(), this.errorCaptcha()], enviar: () => this.verificarKelnu() },
    [PasoVerificacion.KelnuVerificado]: {
      errores: () => [this.pideNif() ? this.errorNif() : null, this.pideFecha() ? this.errorFecha() : null, this.errorCaptcha()],
      enviar: () => {
        this.timestampFechaNacimiento = timestampFecha(this.fechaNacimiento(), this.formato());
        return this.verificarUsuario();
      },
    },
    [PasoVerificacion.UsuarioVerificado]: { errores: this.erroresCodigo, enviar: () => this.verificarCodigo() },
    [PasoVerificacion.CodigoNoVerificado]: { errores: () => [this.errorCaptcha()], enviar: () => this.verificarUsuario() },
    [PasoVerificacion.CambioAEmail]: { errores: () => [this.errorCaptcha()], enviar: () => this.verificarUsuario() },
    [PasoVerificacion.CodigoVerificado]: this.accionFinal(),
  };

  protected abstract accionFinal(): Accion;

  solicitarPorEmail(): void {
    this.estado.set(OkEmail);
    this.ir(PasoVerificacion.CambioAEmail);
  }

  private verificarKelnu(): Promise<void> {
    const kelnu = this.kelnu();
    return this.pedir(this.pacienteService[this.operaciones.kelnu](kelnu, this.tokenCaptcha()), (respuesta) => {
      this.verificacionUsuarioEstado.set(respuesta.estado);
      if (respuesta.estado !== Nif && respuesta.estado !== FechaNac) return void this.kelnuRechazado(respuesta);
      this.kelnuIntroducido = kelnu;
      this.noEmail.set(!!respuesta.noEmail);
      this.ir(PasoVerificacion.KelnuVerificado);
    });
  }

  private kelnuRechazado({ estado, tiempoBloqueo }: VerificacionKelnu): Promise<void> {
    const rechazo = this.rechazosKelnu[estado];
    if (estado === BloqueadoTemp) return this.showMsgAndExit(this.pacienteService.getMsgTiempoBloqueo(tiempoBloqueo ?? 0, false));
    return rechazo ? this.showMsgAndExit(rechazo) : this.kelnuDesconocido(this.rechazosKelnu.otro);
  }

  protected kelnuDesconocido(mensaje: string): Promise<void> {
    return this.showMsgAndExit(mensaje);
  }

  /** Sends the first code, and every new one: by e-mail when the last one went there. */
  private verificarUsuario(): Promise<void> {
    return this.pedir(
      this.pacienteService[this.operaciones.usuario](
        this.kelnuIntroducido,
        this.nif(),
        this.timestampFechaNacimiento,
        this.i18nService.getCurrentLanguage(),
        this.tokenCaptcha(),
        this.estado() === OkEmail,
      ),
      ({ estado, destino }) => {
        this.estado.set(estado);
        if (estado === OkSMS) this.codigoEnviado(t('al móvil'), destino);
        else if (estado === OkEmail) this.codigoEnviado(t('a tu dirección de correo electrónico'), destino);
        else void this.showMsgAndExit(this.rechazosEnvio[estado] ?? this.rechazosEnvio.otro);
      },
    );
  }

  private verificarCodigo(): Promise<void> {
    return this.comprobarCodigo(this.pacienteService[this.operaciones.codigo](this.kelnuIntroducido, this.codigo()));
  }
}
