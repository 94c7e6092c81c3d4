import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import { CitasModelService } from '@core/models/citas-model.service';
import type { Hueco } from '@core/api/citas/citas-solicitud.records';
import { ventanas } from '@core/dialogs/ventanas';
import { horaMadrid } from '@core/texts/madrid';
import { TranslateDirective } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { inicioMes, sumarDias } from '@shared/fechas/dias';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { MyCalendarMonthViewComponent, type DiaCalendario, type EventoCalendario } from '@shared/fechas/my-calendar-month-view.component';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { SolicitudState } from '../solicitud.state';
import { HorasDiaComponent } from './horas-dia.component';

/** A day with free slots, or an appointment that the patient has. */
interface EventoReserva extends EventoCalendario {
  cita?: Cita;
}

/** Every free day, month by month, beside what the patient already has on it. A day opens its hours. */
@Component({
  selector: 'app-citas-solicitud-paso5',
  templateUrl: './citas-solicitud-paso5.component.html',
  imports: [CargandoComponent, DateTimeZonePipe, MyCalendarMonthViewComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudPaso5Component {
  protected readonly state = inject(SolicitudState);
  private readonly citasModelService = inject(CitasModelService);
  private readonly ventanas = ventanas();

  protected readonly selectedDay = signal(Date.now());
  protected readonly huecoSeleccionado = signal<Hueco | null>(null);
  protected readonly diaElegido = computed(() => this.huecoSeleccionado() && sumarDias(this.huecoSeleccionado()!.fechaHora));
  private mesInicial = true;

  /** Without them the free days are still worth seeing, so a failure says nothing. Who may only book has none to see. */
  private readonly citas = this.state.credencialDebil()
    ? []
    : [carga(() => this.citasModelService.getCitasVantea()), carga(() => this.citasModelService.getCitasHCI())];
  private readonly ultimoDia = carga(() => this.state.agenda().ultimoDia());
  protected readonly dias = carga(
    () => {
      const { year, month } = horaMadrid(this.selectedDay());
      return this.state.agenda().dias(month, year);
    },
    () => this.sinDias(),
  );

  protected readonly cargando = computed(() => [this.dias, this.ultimoDia, ...this.citas].some(({ estado }) => estado() === 'cargando'));
  protected readonly events = computed<EventoReserva[]>(() => [
    ...this.citas.flatMap(({ datos }) => datos() ?? []).map((cita) => ({ start: cita.fecha, cita })),
    ...(this.dias.datos() ?? []).map((start) => ({ start })),
  ]);
  /** The months that can be turned to: from this one to that of the agenda's last day, if that is known. */
  protected readonly minDate = inicioMes(Date.now());
  protected readonly maxDate = computed(() => (this.ultimoDia.datos() ? inicioMes(this.ultimoDia.datos()!, 1) - 1 : null));

  protected conAlgo = ({ inMonth, events }: DiaCalendario) => inMonth && events.length > 0;
  protected estaLibre = (events: readonly EventoReserva[]) => events.some(({ cita }) => !cita);

  protected changeMonth(fecha: number): void {
    this.selectedDay.set(fecha);
    this.huecoSeleccionado.set(null);
    this.mesInicial = false;
    this.dias.cargar();
  }

  protected async dayClicked({ date, events }: DiaCalendario<EventoReserva>): Promise<void> {
    const conHoras = this.estaLibre(events);
    const hueco = await this.ventanas.abrir(HorasDiaComponent, {
      title: conHoras ? t('Horas disponibles') : t('Citas'),
      inputs: {
        dia: date,
        citas: events.flatMap(({ cita }) => cita ?? []),
        horas: conHoras ? this.state.agenda().horas(date) : null,
      },
    });
    if (hueco) this.huecoSeleccionado.set(hueco);
  }

  private sinDias(): void {
    if (this.mesInicial) this.state.manageError();
    else void this.ventanas.avisar(t('Ha habido un problema al obtener los días libres. Inténtalo de nuevo más tarde.'));
  }
}
