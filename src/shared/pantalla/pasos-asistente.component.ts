import { ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { DoublePress } from '@core/dialogs/double-press';
import { TranslatePipe } from '@core/texts/translate';

/** How far a wizard is: `<pasos-asistente [pasos]="titulos" [actual]="1" />` stands in an `.asistente`, before its card. */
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
  /** From 0; -1 before the first, and as many as there are when all are done. */
  readonly actual = input.required<number>();
  /** Where they are not simply counted from 1. */
  readonly numeros = input<readonly number[]>([]);

  constructor() {
    const doublePress = inject(DoublePress);
    // "Siguiente" stays under the finger, and is now that of another step.
    effect(() => {
      this.actual();
      doublePress.spend();
    });
  }
}
