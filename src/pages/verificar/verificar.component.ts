/*
 * Lets a patient set a new password after proving their identity step by step. The component
 * provides its own step, identity and password state, so each opening of the page starts afresh
 * and the components in its template can inject the same instances. The template shows the
 * identity steps until `state.esFinal()` holds, then the password form. `acciones` joins the
 * submit actions of the identity steps to the one for the password, which leads to
 * `modificarPassword` and, when the change is accepted, to `terminar`. The flag `olvidoPass`,
 * fixed at construction, decides the introduction, the starting step, the closing message and
 * where the patient goes next.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ResultadoCambioPassword, ResultadoEnvioCodigo, ResultadoVerificacionTarjeta } from '@core/api/paciente/paciente.records';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { showBanner } from '@core/config/host-page';
import { EnvService } from '@core/config/env.service';
import { VinculoService } from '@core/device/vinculo.service';
import { AuthenticationService } from '@core/session/authentication.service';
import { GlobalService } from '@core/session/global.service';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { AsistenteComponent } from './asistente.component';
import { ContrasenaState, ERROR_CONTRASENA, TEXTOS_CONTRASENA } from './pasos/contrasena.state';
import { DATOS_NO_VALIDOS, IdentidadState, PRUEBA_IDENTIDAD, type PruebaIdentidad } from './pasos/identidad.state';
import { PasoContrasenaComponent } from './pasos/paso-contrasena.component';
import { PasosIdentidadComponent } from './pasos/pasos-identidad.component';
import { PasoVerificacion, VerificacionState, type Acciones } from './verificacion.state';

/**
 * Handed over under PRUEBA_IDENTIDAD in the component's providers, so the identity steps work with
 * this page's operations and texts. The rejection texts are keyed by result code: a deceased
 * holder and a denied access read the same sentence, while `otro` stands beside the listed codes.
 * Each text is also the key of its translation, so a new wording here needs the same change in the
 * dictionaries.
 */
const PRUEBA: PruebaIdentidad = {
  operaciones: { kelnu: 'getVerificacionKelnu', usuario: 'verificarUsuario', codigo: 'verificarCodigo' },
  rechazosKelnu: {
    [ResultadoVerificacionTarjeta.Fallecido]: t('No es posible reactivar este usuario.'),
    otro: t(
      'No se ha podido validar el KELNU. El usuario no existe. En la siguiente página te indicamos las opciones que tienes para darte de alta.',
    ),
  },
  rechazosEnvio: {
    [ResultadoEnvioCodigo.UsuarioSinEmail]: t(
      'No disponemos de un correo electrónico/teléfono móvil con el que validarte. Puedes acudir a tu centro de salud para obtener una contraseña o acceder a "Crear una contraseña" iniciando sesión en la aplicación desde un navegador mediante Certificado Digital/DNI electrónico/Cl@ve permanente',
    ),
    [ResultadoEnvioCodigo.UsuarioRepresentadoBloqueado]: t(
      'No es posible reactivar este usuario. Si se trata de un usuario representado, solicita acceso desde tu cuenta como representante.',
    ),
    [ResultadoEnvioCodigo.AccesoDenegado]: t('No es posible reactivar este usuario.'),
    otro: DATOS_NO_VALIDOS,
  },
  explicaAlta: true,
};

/**
 * Sets a new password. It is for patients who have forgotten their password or are blocked, and for patients who sign in but
 * must still prove their identity.
 */
@Component({
  selector: 'app-verificar',
  template: `
    <app-asistente [textos]="textos" [acciones]="acciones">
      @if (state.esFinal()) {
        <app-paso-contrasena
          [titulo]="'Genera tu nueva contraseña' | translate"
          [kelnu]="kelnu()"
          [etiqueta]="'Nueva contraseña' | translate"
          [etiquetaRepite]="'Repite la nueva contraseña' | translate"
        />
      } @else {
        <app-pasos-identidad />
      }
    </app-asistente>
  `,
  providers: [VerificacionState, IdentidadState, ContrasenaState, { provide: PRUEBA_IDENTIDAD, useValue: PRUEBA }],
  imports: [AsistenteComponent, PasoContrasenaComponent, PasosIdentidadComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VerificarComponent {
  private readonly pacienteService = inject(PacienteService);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly vinculoService = inject(VinculoService);
  private readonly envService = inject(EnvService);
  protected readonly state = inject(VerificacionState);
  /**
   * Must stay above `olvidoPass`, `textos` and `acciones`: field initialisers run from top to
   * bottom, and those three read the fields declared before them.
   */
  private readonly identidad = inject(IdentidadState);
  private readonly contrasena = inject(ContrasenaState);
  /** True for a patient who has forgotten their password. Without a pending check of the identity, there is no other reason to be here. */
  private readonly olvidoPass = !!this.identidad.registro && (this.identidad.registro.olvidoPass || !inject(GlobalService).identidadPendiente());

  /**
   * The spread comes first, so that a key written here wins over the same key in
   * TEXTOS_CONTRASENA. The introduction has two sentences when `olvidoPass` is true and one
   * otherwise. `pasos` pairs each step with its heading, in the order in which the patient meets
   * them.
   */
  protected readonly textos = {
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

  /**
   * The entry for CodigoVerificado follows the spread, so it holds even if the identity actions
   * have one for that step. The arrow function keeps `this` and puts off the request until the
   * patient submits.
   */
  protected readonly acciones: Acciones = {
    ...this.identidad.acciones,
    [PasoVerificacion.CodigoVerificado]: { errores: this.contrasena.errores, enviar: () => this.modificarPassword() },
  };

  /** The patient code of the password: the typed one, or that of the session. */
  protected readonly kelnu = () => this.identidad.kelnuIntroducido || this.identidad.kelnu();

  constructor() {
    // Runs after all field initialisers, so `olvidoPass` is settled. Example: with a `registro`
    // whose own `olvidoPass` is false and an identity check pending, the field is false and the
    // call is made. With no `registro` the field is false too, but the step is left as it was.
    if (this.identidad.registro && !this.olvidoPass) this.identidad.empezarPorLosDatos();
  }

  /**
   * Sends the new password together with the verified code and sorts the answer into three ways
   * on: finish, stay for another password, or end the process with a message.
   */
  private async modificarPassword(): Promise<void> {
    const { Ok, CodigoCaducado, ContrasenaRepetida } = ResultadoCambioPassword;
    // Read once before the first await, so that the password sent and the one later given to
    // `terminar` are the same even if the field changes meanwhile.
    const password = this.contrasena.passNueva();
    // The request carries the typed patient code alone, without the fallback to the session that
    // `kelnu()` has. The two differ for a signed-in patient who has typed none.
    const cambio = this.pacienteService.modificarPasswordCodigo(this.identidad.kelnuIntroducido, this.state.codigo(), password);
    const hecho = await this.state.envio.enviar(this.contrasena.resultado(this.kelnu(), cambio), {
      titulo: t('Cambio de contraseña'),
      progreso: t('Guardando...'),
      fallo: ERROR_CONTRASENA,
    });
    // Nothing came back to judge. The failure text was already handed to `enviar`, so no second
    // message is given here.
    if (!hecho) return;
    if (hecho.respuesta === Ok) return this.terminar(password);
    // A repeated password is the one refusal that does not end the process: `despedir` is not
    // called, and the patient can submit a different password.
    if (hecho.respuesta === ContrasenaRepetida) return void this.state.envio.avisar(t('La nueva contraseña debe ser diferente a la anterior'));
    // Takes every answer not handled above, so a result code added later also ends the process,
    // with the general error text. Only an expired code has a text of its own.
    await this.state.despedir(
      hecho.respuesta === CodigoCaducado ? t('Ha finalizado el tiempo disponible para generar una nueva contraseña.') : ERROR_CONTRASENA,
    );
  }

  /**
   * A patient who had forgotten the password signs in with the new one. Any other patient continues with the identity that
   * they have proved.
   */
  private async terminar(password: string): Promise<void> {
    // Only a patient who had forgotten the password is told to sign in with the new one, because
    // the last step of this method takes them out.
    const mensaje = this.olvidoPass
      ? t('Contraseña guardada correctamente. Accede con tu nueva contraseña')
      : t('Contraseña guardada correctamente.');
    // The password is already changed by now. If the notice does not come back as read, the rest
    // is skipped: no banner, no renewal on the device and no change of page or session.
    if (!(await this.state.envio.avisar(mensaje, { tipo: 'info' }))) return;
    if (!this.olvidoPass) showBanner(true);
    const usuario = this.vinculoService.recordado(this.kelnu());
    // Gives the device link the new password in place of the old one. The sensor is asked about
    // only if the remembered user has `touchFaceId` set, and the renewal is awaited so that it
    // ends before the patient leaves.
    if (usuario?.touchFaceId && (await this.vinculoService.sensor())) await this.vinculoService.renovar(password, usuario);
    // On the public site nobody is signed in, even if this browser has a token.
    if (this.olvidoPass || this.envService.isAppPublic()) this.state.salir();
    else this.authenticationService.setReiniciar(true);
  }
}
