import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslateDirective } from '@core/texts/translate';

/** Reasons why a visit to the doctor may have no report. */
@Component({
  selector: 'sin-informe',
  template: `
    <p translate>Ten en cuenta que no todas las asistencias sanitarias generan un informe:</p>
    <ul>
      <li translate>Las consultas de tu médico/a de familia no generan informe.</li>
      <li translate>
        Las consultas de tu médico/a especialista pueden no generar un informe si el proceso asistencial está en curso o está pendiente de resultados,
        etc.
      </li>
    </ul>
    <p translate>
      Sin embargo, esto no significa que tu Historia Clínica está incompleta, puedes confiar en que el personal sanitario que te atiende siempre tiene
      disponible toda la información para su actividad asistencial accediendo a la totalidad de tu Historia Clínica desde sus ordenadores.
    </p>
  `,
  imports: [TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SinInformeComponent {}
