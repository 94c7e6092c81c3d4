import { ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { DoublePress } from '@core/dialogs/double-press';
import { TranslatePipe } from '@core/texts/translate';

/** The progress of a wizard: `<pasos-asistente [pasos]="titulos" [actual]="1" />` is in an `.asistente`, before the card. */
@Component({
  selector: 'pasos-asistente',
  template: `
    <ol class="asistente__pasos">
      @for (paso of pasos(); track $index) {
        @let hecho = $index < actual();
        <li class="asistente__paso" [class.asistente__paso--hecho]="hecho" [attr.aria-current]="$index === actual() ? 'step' : null">
          <span class="asistente__numero" [class.icon-check]="hecho">{{ hecho ? '' : (numeros().at($index) ?? $index + 1) }}</span>
          {{ paso | translate }}
        </li>
      }
    </ol>
  `,
  styles: ':host { display: contents; }',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasosAsistenteComponent {
  readonly pasos = input.required<readonly string[]>();
  /** The index of the current step: -1 before the first step, `pasos.length` after the last. */
  readonly actual = input.required<number>();
  /** The numbers of the steps, when they do not simply count from 1. */
  readonly numeros = input<readonly number[]>([]);

  constructor() {
    const doublePress = inject(DoublePress);
    // "Siguiente" stays under the finger, but now belongs to the next step. A double press must not press it again.
    effect(() => {
      this.actual();
      doublePress.spend();
    });
  }
}
