import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { InfoVersion } from '@core/api/paciente/paciente.records';
import { TranslatePipe } from '@core/texts/translate';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';

/** New features, in both languages. The server sends the texts as HTML. */
@Component({
  selector: 'inicio-actualizaciones',
  template: `
    <p class="actualizacion__intro">
      {{ 'Te informamos de nuevas funcionalidades que incorpora Velmora:' | translate: 'es' }}<br />
      <span lang="eu">{{ 'Te informamos de nuevas funcionalidades que incorpora Velmora:' | translate: 'eu' }}</span>
    </p>
    @for (nota of notas(); track $index) {
      <section class="actualizacion__item tarjeta">
        @if (nota.fecha) {
          <h3 class="actualizacion__header tarjeta__titulo">
            {{ nota.fecha | dateTimeZone: "d 'de' LLLL 'de' yyyy" : 'es' }} / {{ nota.fecha | dateTimeZone: "yyyy'(e)ko' LLLL'k' d" : 'eu' }}
          </h3>
        }
        <div class="actualizacion__body" lang="es" [innerHTML]="nota.textoEs"></div>
        <hr />
        @if (nota.textoEu) {
          <div class="actualizacion__body" lang="eu" [innerHTML]="nota.textoEu"></div>
        }
      </section>
    }
  `,
  imports: [TranslatePipe, DateTimeZonePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActualizacionesComponent {
  readonly notas = input.required<readonly InfoVersion[]>();
}
