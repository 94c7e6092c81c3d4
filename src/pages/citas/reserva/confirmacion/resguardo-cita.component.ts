import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective } from '@core/texts/translate';

/** The fixed texts of every receipt: who gave the appointment to whom, and what the paper is valid for. */
@Component({
  selector: 'resguardo-cita',
  template: `
    <img src="./images/servicio_orvanio_salud.svg" alt="" />
    <p>
      <strong>{{ nombreApellidos() }}</strong>
      &ngsp;
      <span translate>ha obtenido cita previa para:</span>
    </p>
    <ng-content />
    <p><strong translate>Este documento es un simple recordatorio y no es necesario llevarlo a la consulta ni es contractual</strong></p>
  `,
  imports: [TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResguardoCitaComponent {
  protected readonly nombreApellidos = inject(GlobalService).nombreCompleto;
}
