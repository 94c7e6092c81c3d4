/*
 * Shows fixed, translated text in two bullet points, one per section of the app, and adds a
 * paragraph about the survey only on request. The component holds no state and sends nothing back.
 * The `&ngsp;` entities keep the spaces around the bold word, which Angular would otherwise strip
 * from the template.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslateDirective } from '@core/texts/translate';

/** Tells the patient where they will find the results of the consultation. */
@Component({
  selector: 'consulta-finalizada',
  template: `
    <p><span translate>En breve tendrás disponible en las secciones</span>:</p>
    <ul>
      <li>
        <strong><span translate>CITAS</span> → <span translate>CITAS ANTERIORES</span></strong
        >: <span translate>El justificante de la cita.</span>
      </li>
      <li>
        <strong><span translate>INFORMACIÓN CLÍNICA</span> → <span translate>TRATAMIENTOS</span></strong
        >: <span translate>Los posibles medicamentos prescritos.</span>
      </li>
    </ul>
    @if (mostrarEncuesta()) {
      <p>
        <span translate>A continuación, te mostramos una</span>&ngsp;<strong translate>ENCUESTA</strong>&ngsp;
        <span translate>para conocer el grado de satisfacción con la videoconsulta realizada.</span>
      </p>
    }
  `,
  imports: [TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsultaFinalizadaComponent {
  /**
   * Off unless the parent sets it, so the survey is not announced by default.
   */
  readonly mostrarEncuesta = input(false);
}
