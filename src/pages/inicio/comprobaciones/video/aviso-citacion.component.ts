import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import { TranslateDirective } from '@core/texts/translate';
import { LineasCitaComponent } from '@shared/citas/lineas-cita.component';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';

/** A video consultation of today that the patient can join now. */
@Component({
  selector: 'inicio-aviso-citacion',
  template: `
    <p>
      <strong>
        <span translate>Cita de tipo Videoconsulta - Hoy a las</span>
        {{ cita().fecha | dateTimeZone: 'HH:mm' }}h
      </strong>
    </p>
    <lineas-cita [cita]="cita()" />
    <p translate>¿Quieres iniciar la videoconsulta ahora?</p>
  `,
  styles: 'lineas-cita { margin-bottom: 1rem }',
  imports: [LineasCitaComponent, TranslateDirective, DateTimeZonePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AvisoCitacionComponent {
  readonly cita = input.required<Cita>();
}
