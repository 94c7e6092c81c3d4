import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { AgendaVacunaCovid } from '@core/api/citas/citas-solicitud-vacuna-covid.records';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { nombreLugar } from '../agendas';
import { VacunaState } from '../vacuna.state';

/** The place of the vaccination, if there is more than one. */
@Component({
  selector: 'app-citas-solicitud-vacuna-covid-paso1',
  template: `
    <h2 tabindex="-1">{{ state.nombre() | translate }}</h2>
    <h3 id="lugares" translate>Selección del lugar</h3>
    <p translate>Las fechas disponibles pueden variar en función del sitio elegido.</p>
    <ul class="elecciones" aria-labelledby="lugares">
      @for (agenda of state.agendasEleccionLugar(); track $index) {
        <li>
          <button
            type="button"
            class="eleccion icon-right-open"
            [attr.aria-current]="agenda === state.agendaCompleta() ? 'true' : null"
            (click)="state.onAgendaCompletaSeleccionada(agenda)"
          >
            <span class="eleccion__texto">{{ lugar(agenda) }}</span>
          </button>
        </li>
      }
    </ul>
    @if (state.showVolver()) {
      <div class="acciones">
        <button type="button" data-back class="btn btn-outline-primary icon-left-open" (click)="state.pasoAnterior()" translate>Volver</button>
      </div>
    }
  `,
  imports: [TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudVacunaCovidPaso1Component {
  protected readonly state = inject(VacunaState);
  protected readonly lugar = (agenda: AgendaVacunaCovid) => nombreLugar(agenda, this.state.agendasEleccionLugar());
}
