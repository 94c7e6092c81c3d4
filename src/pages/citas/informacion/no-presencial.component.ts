import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import { TipoCita } from '@core/config/app-constants';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { AyudaEmergenteComponent } from '@shared/pantalla/ayuda-emergente.component';

/** Tells the patient that the appointment is by telephone or video, so that they do not travel in vain. */
@Component({
  selector: 'no-presencial',
  template: `
    @if (!cita().presencial) {
      <ayuda-emergente [etiqueta]="('Cita no presencial' | translate) + (centroSalud() ? ' ' + ('(No acudir al C.Salud)' | translate) : '')">
        @if (nota(); as nota) {
          <span>{{ nota | translate }}</span>
        } @else if (centroSalud() && !anterior()) {
          <span translate>Cita no presencial. No tienes que acudir al Centro de Salud</span>
        } @else {
          <span translate>Cita no presencial</span>
        }
      </ayuda-emergente>
    }
  `,
  imports: [AyudaEmergenteComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoPresencialComponent {
  readonly cita = input.required<Cita>();
  readonly anterior = input(false);
  /** Replaces the usual text. */
  readonly nota = input<string>();
  protected readonly centroSalud = computed(() => this.cita().tipo === TipoCita.vantea);
}
