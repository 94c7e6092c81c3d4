import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translate';
import { translationMarker as t } from '../../../core/texts/translation-marker';

/** Seven steps are four for the patient. Each with its first and its last one. */
const ETAPAS = [
  { titulo: t('Motivo de la cita'), desde: 1, hasta: 3 },
  { titulo: t('Fecha de la cita'), desde: 4, hasta: 5 },
  { titulo: t('Información adicional'), desde: 6, hasta: 6 },
  { titulo: t('Confirmación'), desde: 7, hasta: 6 },
];

/** How far a booking is. */
@Component({
  selector: 'app-citas-solicitud-lateral',
  template: `
    <ol class="asistente__pasos" id="lateral-citas">
      @for (etapa of etapas; track etapa.titulo) {
        @let hecha = pasoActual() > etapa.hasta;
        <li
          class="asistente__paso"
          [class.asistente__paso--hecho]="hecha"
          [attr.aria-current]="!hecha && pasoActual() >= etapa.desde ? 'step' : null"
        >
          <span class="asistente__numero" [class.icon-check]="hecha">{{ hecha ? '' : $index + 1 }}</span>
          {{ etapa.titulo | translate }}
        </li>
      }
    </ol>
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudLateralComponent {
  /** 0 before the first step, and when there is none to show. */
  readonly pasoActual = input.required<number>();
  protected readonly etapas = ETAPAS;
}
