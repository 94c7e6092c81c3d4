import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Dgp } from '@core/api/mediciones/tomas.records';
import { TranslatePipe } from '@core/texts/translate';
import { NIVELES } from './clases';
import { HelperTomasService } from './helper-tomas.service';

/** Content of a window: the care team's answer to each value, or else its level in a word. */
@Component({
  selector: 'informacion-medicion',
  template: `
    @for (dgp of dgps(); track $index) {
      @let nivel = helperTomas.nivel(dgp) ?? normal;
      @if (dgp.mensaje) {
        <div [class]="nivel.aviso" [innerHTML]="dgp.mensaje | translate"></div>
      } @else {
        <div [class]="nivel.aviso">{{ helperTomas.nombre(dgp.codigo!) }}: {{ nivel.palabra | translate }}</div>
      }
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InformacionMedicionComponent {
  readonly dgps = input.required<readonly Dgp[]>();

  protected readonly helperTomas = inject(HelperTomasService);
  protected readonly normal = NIVELES.check;
}
