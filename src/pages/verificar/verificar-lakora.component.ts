/*
 * Leads a signed-in patient from their mobile number, through a code sent to it, to a new
 * password. The shared state keeps the step, the code and its countdown, while this component
 * keeps the number, which goes along with each request. The number and the code are sent again
 * with the password, so both must survive until the last step. Depending on the answer, the
 * patient ends at the appointment page, at the sign-in, back at the first step, or on the page for
 * forgotten passwords.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild, type TemplateRef } from '@angular/core';
import { Router } from '@angular/router';
import { ResultadoCambioPassword } from '@core/api/paciente/paciente.records';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { AuthServiceJWT } from '@core/auth/auth-jwt.service';
import { EnvService } from '@core/config/env.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { falta } from '@shared/formularios/campo';
import { CampoComponent } from '@shared/formularios/campo.component';
import { AsistenteComponent } from './asistente.component';
import { ContrasenaState, ERROR_CONTRASENA, TEXTOS_CONTRASENA } from './pasos/contrasena.state';
import { PasoCodigoComponent } from './pasos/paso-codigo.component';
import { PasoContrasenaComponent } from './pasos/paso-contrasena.component';
import { PasoVerificacion, VerificacionState, type Acciones } from './verificacion.state';

/**
 * Marks the stored code as belonging to this wizard. Sending and resuming must use the same value,
 * or a reload would not find the code again.
 */
const ASISTENTE = 'telefono';

/**
 * Creates a first password for a patient who has signed in with code and birth date, and so may only book. Their mobile phone
 * proves their identity.
 */
@Component({
  selector: 'app-verificar-lakora',
  templateUrl: './verificar-lakora.component.html',
  providers: [VerificacionState, ContrasenaState],
  imports: [AsistenteComponent, CampoComponent, PasoCodigoComponent, PasoContrasenaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VerificarLakoraComponent {
  private readonly pacienteService = inject(PacienteService);
  private readonly envService = inject(EnvService);
  private readonly i18nService = inject(I18nService);
  private readonly router = inject(Router);
  private readonly jwt = inject(AuthServiceJWT);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly ventanas = ventanas();
  protected readonly state = inject(VerificacionState);
  private readonly contrasena = inject(ContrasenaState);

  protected readonly textos = {
    ...TEXTOS_CONTRASENA,
    titulo: t('Verificación de teléfono móvil'),
    introduccion: [
      t('A través del siguiente proceso de verificación puedes generar una constraseña que te permite usar la funcionalidad completa de tu Velmora.'),
      t(
        'Para ello, necesitamos confirmar que tu actual teléfono móvil está asociado a tu tarjeta sanitaria y validar tu identidad mediante un código de verificación.',
      ),
    ],
    pasos: [
      [PasoVerificacion.SinVerificar, t('Verifica tu teléfono')],
      [PasoVerificacion.CodigoNoVerificado, t('Verifica el código de seguridad')],
      [PasoVerificacion.CodigoVerificado, t('Genera tu nueva contraseña')],
    ],
  } as const;

  protected readonly kelnu = inject(GlobalService).globalData().kelnu ?? '';
  protected readonly telefono = signal('');
  /**
   * Accepts nine digits that start with 6 or 7: 612345678 passes, while 912345678, 61234567 and a
   * number with spaces do not.
   */
  protected readonly errorTelefono = computed(() =>
    falta(this.telefono(), /^[67]\d{8}$/.test(this.telefono()), t('Debes introducir tu teléfono móvil'), t('No es un teléfono móvil válido')),
  );
  protected readonly Paso = PasoVerificacion;

  /**
   * CodigoNoVerificado needs no errores: its button asks for another code for the number that was
   * already accepted in the first step.
   */
  protected readonly acciones: Acciones = {
    [PasoVerificacion.SinVerificar]: { errores: () => [this.errorTelefono()], enviar: () => this.verificarTelefono() },
    [PasoVerificacion.UsuarioVerificado]: { errores: this.state.erroresCodigo, enviar: () => this.verificarCodigo() },
    [PasoVerificacion.CodigoNoVerificado]: { enviar: () => this.verificarTelefono() },
    [PasoVerificacion.CodigoVerificado]: { errores: this.contrasena.errores, enviar: () => this.modificarPassword() },
  };

  /**
   * Can be read only once the view exists, so it is read after a successful save and only while
   * this page is on screen.
   */
  private readonly modalFinalizado = viewChild.required<TemplateRef<unknown>>('modalFinalizado');

  /**
   * Field initializers have run by now, so irAInicio exists although it is declared further down.
   */
  constructor() {
    // The patient stays signed in, and may book.
    this.state.trasMensaje = this.irAInicio;
    // After a reload, a code that is still stored puts the wizard straight at UsuarioVerificado.
    // Its destination is the phone number, which has to be restored because checking the code and
    // saving the password both send it.
    this.telefono.set(this.state.retomarCodigo(ASISTENTE)?.destino ?? '');
  }

  private verificarTelefono(): Promise<void> {
    return this.state.pedir(this.pacienteService.verificarTelefono(this.telefono(), this.i18nService.getCurrentLanguage()), (esSuyo) => {
      // The number is passed as the destination too, which is what lets the constructor fill it in
      // again.
      if (esSuyo) return this.state.codigoEnviado({ asistente: ASISTENTE }, t('a tu teléfono móvil'), this.telefono());
      void this.state.showMsgAndExit(
        t(
          'El teléfono móvil introducido no coincide con la información asociada a tu tarjeta sanitaria. Para solicitar una contraseña, debes acudir a tu Centro de Salud y presentar tu DNI o pasaporte.',
        ),
      );
    });
  }

  /**
   * An expired answer from the server leads back to the phone number. A wrong code, or a countdown
   * that reaches zero, leads to CodigoNoVerificado instead, where another code can be requested.
   */
  private verificarCodigo(): Promise<void> {
    return this.state.comprobarCodigo(
      this.pacienteService.verificarCodigoAutoregistro(this.state.codigo(), this.telefono()),
      PasoVerificacion.SinVerificar,
    );
  }

  /**
   * The typed code is still in the state here, because moving to the final step does not clear it.
   * The stored copy is already gone: nextStep drops it before this runs, so a reload from now on
   * starts at the first step.
   */
  private async modificarPassword(): Promise<void> {
    const { Ok, CodigoCaducado } = ResultadoCambioPassword;
    const cambio = this.pacienteService.modificarPasswordCodigoAutoregistro(this.state.codigo(), this.contrasena.passNueva(), this.telefono());
    const peticion = this.contrasena.resultado(this.kelnu, cambio);
    const fallo = () => this.empezarDeNuevo(ERROR_CONTRASENA);
    const hecho = await this.state.envio.enviar(peticion, { titulo: t('Creación de contraseña'), progreso: t('Guardando...'), fallo });
    // Without an answer there is nothing to decide; a failed request has been handled by fallo.
    if (!hecho) return;
    // The closing dialog uses a template of this page, so a patient who has moved elsewhere gets a
    // plain message instead.
    if (hecho.respuesta === Ok)
      return hecho.enPantalla ? this.mostrarFinalizado() : this.state.despedir(t('Contraseña creada correctamente.'), 'info');
    // Every answer other than Ok and CodigoCaducado ends here, and only an expired code restarts
    // the wizard.
    if (hecho.respuesta !== CodigoCaducado) return this.showMsgOlvido();
    this.empezarDeNuevo(t('Ha finalizado el tiempo disponible para generar la contraseña. Reinicie el proceso.'));
  }

  /**
   * Does not end the visit: the number stays filled in, and sending a new code empties the old
   * one.
   */
  private empezarDeNuevo(mensaje: string): void {
    this.state.ir(PasoVerificacion.SinVerificar);
    void this.state.envio.avisar(mensaje);
  }

  private async mostrarFinalizado(): Promise<void> {
    const respuesta = await this.ventanas.abrir<unknown, 'cerrar' | 'usar'>(this.modalFinalizado(), {
      title: t('Generación de contraseña'),
      showCloseButton: 'fixed',
      cruz: 'cerrar',
    });
    // Using the new password means signing in again, so this choice ends the session. Closing
    // keeps the session and goes to the appointments.
    if (respuesta === 'usar') this.state.salir();
    if (respuesta === 'cerrar') this.irAInicio();
  }

  /**
   * An arrow function, because the state calls it as trasMensaje and it must keep this component
   * as its this.
   */
  private irAInicio = () => void this.router.navigate(['citas/solicitud-cita']);

  /**
   * The patient can still set the password on the page for forgotten passwords, which needs them to be signed out. This
   * message is the result of a write, so it shows on any page, and covers that page until the browser leaves it.
   */
  private showMsgOlvido(): void {
    const irAOlvido = () => location.assign(this.envService.getOlvidoUrl());
    const onAction = () => {
      // Error and completion lead to the same place, so a failed sign-out on the server does not
      // hold the patient here. The call starts before the local session is dropped on the next
      // line.
      this.pacienteService.logout().subscribe({ error: irAOlvido, complete: irAOlvido });
      this.jwt.logout();
    };
    this.modalDialogService.openDialog(t('No se ha podido guardar la contraseña. Accede a la siguiente página para resetearla.'), {
      actionButtons: [{ text: t('Aceptar'), onAction }],
    });
  }
}
