import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Dgp } from '@core/api/mediciones/tomas.records';
import { TranslatePipe } from '@core/texts/translate';
import { DefinicionesService } from './definiciones.service';
import { nivelDe, NIVELES } from './niveles';

/** The content of a window: the care team's answer to each value. A value without an answer shows its level in one word. */
@Component({
  selector: 'informacion-medicion',
  template: `
    @for (dgp of dgps(); track $index) {
      @let nivel = nivelDe(dgp) ?? normal;
      @if (dgp.mensaje) {
        <div [class]="nivel.aviso" [innerHTML]="dgp.mensaje | translate"></div>
      } @else {
        <div [class]="nivel.aviso">{{ definiciones.nombre(dgp.codigo) }}: {{ nivel.palabra | translate }}</div>
      }
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InformacionMedicionComponent {
  readonly dgps = input.required<readonly Dgp[]>();

  protected readonly definiciones = inject(DefinicionesService);
  protected readonly nivelDe = nivelDe;
  protected readonly normal = NIVELES.check;
}
