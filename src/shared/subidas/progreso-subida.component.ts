import { ChangeDetectionStrategy, Component, input, type Signal } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';

/** How much has been sent. At 100 % the server still checks the files. */
@Component({
  selector: 'progreso-subida',
  template: `
    <div class="progress" role="progressbar" [attr.aria-label]="'Enviando' | translate" [attr.aria-valuenow]="progreso()()">
      <div class="progress-bar" [style.width.%]="progreso()()"></div>
    </div>
    <p class="progreso-subida__texto" [attr.aria-live]="progreso()() === 100 ? 'polite' : 'off'">
      {{ progreso()() === 100 ? ('Comprobando archivos...' | translate) : progreso()() + ' %' }}
    </p>
  `,
  styleUrl: './progreso-subida.component.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProgresoSubidaComponent {
  /** In percent. */
  readonly progreso = input.required<Signal<number>>();
}
