/*
 * Walks a patient through the identity steps and then deletes their account. The step held in the
 * shared state decides both what the template shows and which entry of the action table the button
 * runs. The identity steps bring their own actions, and this component adds the one for the final
 * step. Success and failure of the deletion both end in a message that closes the visit.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ResultadoEnvioCodigo } from '@core/api/paciente/paciente.records';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { TranslateDirective } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { AsistenteComponent } from './asistente.component';
import { DATOS_NO_VALIDOS, IdentidadState, PRUEBA_IDENTIDAD, type PruebaIdentidad } from './pasos/identidad.state';
import { PasosIdentidadComponent } from './pasos/pasos-identidad.component';
import { PasoVerificacion, VerificacionState, type Acciones } from './verificacion.state';

/**
 * Adapts the shared identity steps to this wizard: they receive the names of the operations to
 * call and the texts for a refusal. The component provides it under PRUEBA_IDENTIDAD, next to
 * IdentidadState.
 */
const PRUEBA: PruebaIdentidad = {
  operaciones: {
    kelnu: 'getVerificacionKelnuBorrado',
    usuario: 'verificarUsuarioBorrado',
    codigo: 'verificarCodigoBorrado',
  },
  rechazosKelnu: {
    otro: t('No se ha podido validar el KELNU. El usuario no se puede eliminar.'),
  },
  rechazosEnvio: {
    [ResultadoEnvioCodigo.DatosNoValidos]: DATOS_NO_VALIDOS,
    [ResultadoEnvioCodigo.UsuarioSinEmail]: t('No es posible borrar este usuario. El usuario no existe o no tiene datos de contacto.'),
    otro: t('No es posible borrar este usuario. El usuario no existe.'),
  },
};

/** Deletes an account, after the patient has proved that it is theirs. */
@Component({
  selector: 'app-verificar-borrar',
  template: `
    <app-asistente [textos]="textos" [acciones]="acciones">
      @if (state.esFinal()) {
        <h2 class="tarjeta__titulo" tabindex="-1" translate>Darse de baja</h2>
        <p translate>Al darte de baja, se borrará tu usuario de Velmora y no será posible acceder a la aplicación.</p>
        <p translate>
          En cualquier momento, podrás solicitar de nuevo el alta acreditándote en tu Centro de Salud o restableciendo automáticamente tu usuario
          desde la Web mediante certificado digital o Cl@ve.
        </p>
        <p translate>¿Deseas continuar?</p>
      } @else {
        <app-pasos-identidad />
      }
    </app-asistente>
  `,
  providers: [VerificacionState, IdentidadState, { provide: PRUEBA_IDENTIDAD, useValue: PRUEBA }],
  imports: [AsistenteComponent, PasosIdentidadComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VerificarBorrarComponent {
  private readonly pacienteService = inject(PacienteService);
  protected readonly state = inject(VerificacionState);
  /**
   * Must stay above the action table, because field initializers run in order and the table
   * spreads this object's actions.
   */
  private readonly identidad = inject(IdentidadState);

  /**
   * Each entry of pasos carries the last step value it covers, so UsuarioVerificado (3),
   * CodigoNoVerificado (4) and CambioAEmail (5) share the title about the security code.
   */
  protected readonly textos = {
    titulo: t('Verificación de identidad'),
    introduccion: [
      t('Parece que quieres darte de baja de Velmora.'),
      t('Antes de hacerlo, necesitamos que introduzcas algunos datos para validar tu identidad.'),
    ],
    tituloFinal: t('Darse de baja'),
    pasos: [
      [PasoVerificacion.SinVerificar, t('Verifica tu KELNU')],
      [PasoVerificacion.KelnuVerificado, t('Verifica tus datos personales')],
      [PasoVerificacion.CambioAEmail, t('Verifica el código de seguridad')],
      [PasoVerificacion.CodigoVerificado, t('Darse de baja')],
    ],
    accionFinal: t('Borrar usuario'),
    iconoFinal: 'icon-trash',
    sinVuelta: true,
  } as const;

  /**
   * The own entry comes after the spread, so it wins for the final step. It has no errores, so a
   * press sends at once.
   */
  protected readonly acciones: Acciones = {
    ...this.identidad.acciones,
    [PasoVerificacion.CodigoVerificado]: { enviar: () => this.darDeBajaUsuario() },
  };

  /**
   * Uses envio directly and not pedir, which drops the answer once the patient has left the page.
   * A deletion must be reported in any case.
   */
  private async darDeBajaUsuario(): Promise<void> {
    const hecho = await this.state.envio.enviar(this.pacienteService.darDeBajaUsuario(this.identidad.kelnuIntroducido), {
      titulo: t('Baja de usuario'),
      progreso: t('Borrando...'),
      // A failure also ends the visit, so there is no second try from this step.
      fallo: () => this.state.despedir(t('No se ha podido dar de baja al usuario. Inténtalo más tarde.')),
    });
    if (hecho) await this.state.despedir(t('Usuario borrado correctamente.'), 'info');
  }
}
