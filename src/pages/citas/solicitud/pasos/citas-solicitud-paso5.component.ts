/*
 * Lets the patient pick a slot from a calendar that reads its own data from the state's `agenda`:
 * the last day once, and the free days again for each new month. A pressed day opens its hours,
 * and the hour chosen there is kept only in this component. The state learns of it when the
 * patient presses the accept button.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import type { Hueco } from '@core/api/citas/citas-solicitud.records';
import { ventanas } from '@core/dialogs/ventanas';
import { madridTime } from '@core/texts/madrid';
import { TranslateDirective } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { DiasLibresComponent } from '../../reserva/calendario/dias-libres.component';
import { abrirDia, type DiaReserva } from '../../reserva/calendario/horas-dia.component';
import { SolicitudState } from '../solicitud.state';

/** Every free day, month by month. A press on a day opens its hours. */
@Component({
  selector: 'app-citas-solicitud-paso5',
  template: `
    <h2 class="reserva__sobre-mes" tabindex="-1" translate>Elige la fecha que más te convenga...</h2>
    <dias-libres
      [mes]="selectedDay()"
      [dias]="dias.datos() ?? []"
      [estado]="ultimoDia.estado() === 'cargando' ? 'cargando' : dias.estado()"
      [ultimoDia]="ultimoDia.datos()"
      [hueco]="huecoSeleccionado()"
      (mesChange)="changeMonth($event)"
      (dayClicked)="dayClicked($event)"
    >
      <div class="acciones">
        <button type="button" data-back class="btn btn-outline-primary icon-left-open" (click)="state.pasoAnterior()" translate>Volver</button>
        @if (huecoSeleccionado(); as hueco) {
          <button type="button" class="btn btn-default" (click)="state.changeHuecoSeleccionado(hueco)" translate>Aceptar cita</button>
        }
      </div>
    </dias-libres>
  `,
  imports: [DiasLibresComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudPaso5Component {
  protected readonly state = inject(SolicitudState);
  private readonly ventanas = ventanas();

  protected readonly selectedDay = signal(Date.now());
  protected readonly huecoSeleccionado = signal<Hueco | null>(null);
  private mesInicial = true;

  protected readonly ultimoDia = carga(() => this.state.agenda().ultimoDia());
  /**
   * The month is that of Madrid, not of the device: at 23:30 UTC on 31 March it is already April
   * there.
   */
  protected readonly dias = carga(
    () => {
      const { year, month } = madridTime(this.selectedDay());
      return this.state.agenda().dias(month, year);
    },
    () => this.sinDias(),
    { sigue: () => false },
  );

  /**
   * The new month must be set before `cargar`, because the request reads `selectedDay`. The slot
   * is cleared because it was chosen in the month before.
   */
  protected changeMonth(fecha: number): void {
    this.selectedDay.set(fecha);
    this.huecoSeleccionado.set(null);
    this.mesInicial = false;
    this.dias.cargar();
  }

  protected async dayClicked(dia: DiaReserva): Promise<void> {
    // A day that is not free opens too, but without a request for its hours.
    const hueco = await abrirDia(this.ventanas, { dia, horas: dia.libre ? this.state.agenda().horas(dia.fecha) : null });
    // Leaving the dialog without an hour keeps the slot chosen earlier.
    if (hueco) this.huecoSeleccionado.set(hueco);
  }

  /**
   * Without the first month there is no calendar to show, so the state goes back a step and shows
   * the failure. After a change of month the patient stays here and only gets a message.
   */
  private sinDias(): void {
    if (this.mesInicial) this.state.sinCalendario();
    else void this.ventanas.avisar(t('Ha habido un problema al obtener los días libres. Inténtalo de nuevo más tarde.'));
  }
}
