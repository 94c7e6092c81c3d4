import { ChangeDetectionStrategy, Component, inject, Injector } from '@angular/core';
import { ResultadoCambioPassword, ResultadoEnvioCodigo, ResultadoVerificacionTarjeta } from '@core/api/paciente/paciente.records';
import { mostrarBanner } from '@core/config/host-page';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { AsistenteComponent } from './asistente.component';
import { PasoContrasenaComponent } from './pasos/paso-contrasena.component';
import { PasosIdentidadComponent } from './pasos/pasos-identidad.component';
import { renovarVinculo } from './renovar-vinculo';
import { ERROR_CONTRASENA, PasoVerificacion, TEXTOS_CONTRASENA } from './verificacion';
import { CAPTCHA_NO_VALIDO, DATOS_NO_VALIDOS, VerificacionIdentidad } from './verificacion-identidad';

/** A new password: for those who forgot theirs or were blocked, and for those who sign in but have yet to prove who they are. */
@Component({
  selector: 'app-verificar',
  template: `
    <app-asistente [v]="this">
      @if (esFinal()) {
        <app-paso-contrasena
          [v]="this"
          [titulo]="'Genera tu nueva contraseña' | translate"
          [etiqueta]="'Nueva contraseña' | translate"
          [etiquetaRepite]="'Repite la nueva contraseña' | translate"
        />
      } @else {
        <app-pasos-identidad [v]="this" />
      }
    </app-asistente>
  `,
  imports: [AsistenteComponent, PasoContrasenaComponent, PasosIdentidadComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VerificarComponent extends VerificacionIdentidad {
  private readonly injector = inject(Injector);
  private readonly olvidoPass = !!this.registro?.olvidoPass;

  readonly textos = {
    ...TEXTOS_CONTRASENA,
    titulo: t('Verificación de identidad'),
    introduccion: [
      ...(this.olvidoPass ? [t('Parece que has olvidado/bloqueado tu contraseña.')] : []),
      t('Antes de crear una nueva contraseña, necesitamos que introduzcas algunos datos para validar tu identidad.'),
    ],
    pasos: [
      [PasoVerificacion.SinVerificar, t('Verifica tu KELNU')],
      [PasoVerificacion.KelnuVerificado, t('Verifica tus datos personales')],
      [PasoVerificacion.CambioAEmail, t('Verifica el código de seguridad')],
      [PasoVerificacion.CodigoVerificado, t('Genera tu nueva contraseña')],
    ],
  } as const;

  protected readonly operaciones = { kelnu: 'getVerificacionKelnu', usuario: 'verificarUsuario', codigo: 'verificarCodigo' } as const;

  protected readonly rechazosKelnu = {
    [ResultadoVerificacionTarjeta.Fallecido]: t('No es posible reactivar este usuario.'),
    [ResultadoVerificacionTarjeta.Captcha]: CAPTCHA_NO_VALIDO,
    otro: t(
      'No se ha podido validar el KELNU. El usuario no existe. En la siguiente página te indicamos las opciones que tienes para darte de alta.',
    ),
  };

  protected readonly rechazosEnvio = {
    [ResultadoEnvioCodigo.UsuarioSinEmail]: t(
      'No disponemos de un correo electrónico/teléfono móvil con el que validarte. Puedes acudir a tu centro de salud para obtener una contraseña o acceder a "Crear una contraseña" iniciando sesión en la aplicación desde un navegador mediante Certificado Digital/DNI electrónico/Cl@ve permanente',
    ),
    [ResultadoEnvioCodigo.Captcha]: CAPTCHA_NO_VALIDO,
    [ResultadoEnvioCodigo.UsuarioRepresentadoBloqueado]: t(
      'No es posible reactivar este usuario. Si se trata de un usuario representado, solicita acceso desde tu cuenta como representante.',
    ),
    [ResultadoEnvioCodigo.AccesoDenegado]: t('No es posible reactivar este usuario.'),
    otro: DATOS_NO_VALIDOS,
  };

  constructor() {
    super();
    // The session knows whose identity is pending, and what to ask.
    if (!this.registro || this.olvidoPass) return;
    this.verificacionUsuarioEstado.set(this.registro.verificacionUsuarioEstado ?? 0);
    this.pasoVerificacion.set(PasoVerificacion.KelnuVerificado);
  }

  /** Nobody is registered under the code: the questions tell how to become a user. */
  protected override async kelnuDesconocido(mensaje: string): Promise<void> {
    if (await this.ventanas.avisar(mensaje, { boton: t('Ver') })) void this.router.navigate(['faq'], { queryParams: { creacionUsuario: true } });
  }

  protected accionFinal() {
    return { errores: this.erroresContrasena, enviar: () => this.modificarPassword() };
  }

  private async modificarPassword(): Promise<void> {
    const { Ok, CodigoCaducado, ContrasenaRepetida } = ResultadoCambioPassword;
    const password = this.passNueva();
    const peticion = this.pacienteService.modificarPasswordCodigo(this.kelnuIntroducido, this.codigo(), password);
    const hecho = await this.envio.enviar(peticion, { titulo: t('Cambio de contraseña'), progreso: t('Guardando...'), fallo: ERROR_CONTRASENA });
    if (!hecho) return;
    if (hecho.respuesta === Ok) return this.terminar(password);
    if (hecho.respuesta === ContrasenaRepetida) return void this.envio.avisar(t('La nueva contraseña debe ser diferente a la anterior'));
    await this.despedir(
      hecho.respuesta === CodigoCaducado ? t('Ha finalizado el tiempo disponible para generar una nueva contraseña.') : ERROR_CONTRASENA,
    );
  }

  /** Who had forgotten the password signs in with the new one; the others go on as who they proved to be. */
  private async terminar(password: string): Promise<void> {
    const mensaje = this.olvidoPass
      ? t('Contraseña guardada correctamente. Accede con tu nueva contraseña')
      : t('Contraseña guardada correctamente.');
    if (!(await this.envio.avisar(mensaje, { tipo: 'info' }))) return;
    if (!this.olvidoPass) mostrarBanner(true);
    await renovarVinculo(this.injector, this.kelnuIntroducido || this.kelnu(), password);
    if (this.olvidoPass) this.salir();
    else this.authenticationService.setReiniciar(true);
  }
}
