/*
 * Renders the identity steps and leaves the work to two injected states. IdentidadState keeps the
 * typed data and the action of each step, and those actions move the current step in
 * VerificacionState.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { CampoComponent } from '@shared/formularios/campo.component';
import { CaptchaComponent } from '../captcha.component';
import { PasoVerificacion, VerificacionState } from '../verificacion.state';
import { IdentidadState } from './identidad.state';
import { PasoCodigoComponent } from './paso-codigo.component';

/** The steps in which the patient proves their identity, up to the security code. */
@Component({
  selector: 'app-pasos-identidad',
  templateUrl: './pasos-identidad.component.html',
  imports: [CampoComponent, CaptchaComponent, PasoCodigoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasosIdentidadComponent {
  /**
   * Needs a provider above this component, as does PRUEBA_IDENTIDAD, which it injects to choose
   * operations and refusals.
   */
  protected readonly state = inject(IdentidadState);
  protected readonly verificacion = inject(VerificacionState);
  /**
   * A template reaches only members of its class, so the enum is exposed here.
   */
  protected readonly Paso = PasoVerificacion;
}
