/*
 * Records today's measurements and, when the reply asks for it, has the patient repeat some of
 * them in a window before the page moves on. The entry is sent through `EntradaToma`, and the
 * reply decides whether `MedirDeNuevoComponent` opens. Confirmed values are merged into that reply
 * and shown by `TomaState`; otherwise the remaining values are checked for alarms.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DgpsService } from '@core/api/mediciones/dgps.service';
import { TomasService } from '@core/api/mediciones/tomas.service';
import { ventanas } from '@core/dialogs/ventanas';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { MedirDeNuevoComponent } from '../medir-de-nuevo.component';
import { EntradaToma } from './entrada-toma';
import { PaginaTomaComponent } from './pagina-toma.component';
import { TomaState } from './toma.state';

const GUARDADO = { titulo: t('Nueva toma'), progreso: t('Guardando...'), fallo: t('No se pudo guardar la medición. Vuelve a intentarlo.') };

/** Today's reading. If the care team doubts a value, the patient measures it again at once. */
@Component({
  selector: 'app-automediciones-nueva',
  template: `
    <pagina-toma
      [subtitulo]="'Introduce tus mediciones' | translate"
      [recuperada]="entrada.recuperada"
      (volver)="state.descartar()"
      (guardar)="setTomaPacienteHoy()"
    >
      <p>
        <strong translate>Hoy:</strong>
        {{ date | formatDate: 'long' }}
      </p>
      @if (state.editable()) {
        <button type="submit" class="btn btn-default icon-upload" [disabled]="!entrada.empezada()" translate>Guardar mediciones</button>
      }
    </pagina-toma>
  `,
  providers: [TomaState, EntradaToma],
  imports: [FormatDatePipe, PaginaTomaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AutomedicionesNuevaComponent {
  private readonly ventanas = ventanas();
  private readonly dgpsService = inject(DgpsService);
  private readonly tomasService = inject(TomasService);
  protected readonly state = inject(TomaState);
  protected readonly entrada = inject(EntradaToma);
  /**
   * Only for display, and fixed when the page opens. The save takes its own `Date.now()`.
   */
  protected readonly date = Date.now();

  protected async setTomaPacienteHoy(): Promise<void> {
    const toma = await this.entrada.guardar(Date.now(), (toma) => this.tomasService.setTomaPacienteHoy(toma), GUARDADO);
    if (!toma || !this.dgpsService.repetirMedicion(toma)) return;
    // Passing `toma` makes the window save under the same `created`, so the confirmation belongs
    // to the reading just stored.
    const confirmados = await this.ventanas.abrir(MedirDeNuevoComponent, {
      title: t('Medición de confirmación'),
      inputs: { dgps: this.dgpsService.chequeaDgpsRepetir(Object.values(toma.dgps)), toma },
      showCloseButton: false,
    });
    if (confirmados && confirmados !== 'salir') {
      // The merge starts from a copy of the reply's values, so the object in `toma` is not the one
      // handed over.
      return this.state.mostrar({ ...toma, dgps: this.dgpsService.combinarDgps({ ...toma.dgps }, this.dgpsService.transformDgps(confirmados)) });
    }
    // Other values may be out of range too. The window covered them, and has told the patient only about its own.
    const leidas = await this.state.envio.avisarAlarmas(Object.values(toma.dgps).filter(({ id }) => !id));
    // Only a patient who chose to leave is taken back, and only after the alarm notice. If the
    // window closed without a result, the page stays.
    if (leidas && confirmados === 'salir') this.state.volver();
  }
}
