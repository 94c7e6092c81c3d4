import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { map } from 'rxjs';
import type { FranjaVacunaCovid } from '@core/api/citas/citas-solicitud-vacuna-covid.records';
import { ventanas } from '@core/dialogs/ventanas';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { sumarDias } from '@shared/fechas/dias';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { DiasLibresComponent } from '../../reserva/calendario/dias-libres.component';
import { abrirDia, type DiaReserva } from '../../reserva/calendario/horas-dia.component';
import { sinHorasRepetidas } from '../agendas';
import { VacunaState, type HoraElegida } from '../vacuna.state';
import { FranjasDiaComponent } from './franjas-dia.component';

const NO_PRESENCIAL = t('Cita externa. No tienes que acudir al Centro de Salud');
const FRANJA_LLENA = t('Ya no quedan horas libres en esta franja. Prueba con otra.');

/** The day and the hour of one dose. The first dose may be in any band of its place, the second only in the band linked to the first. */
@Component({
  selector: 'app-citas-solicitud-vacuna-covid-paso2',
  templateUrl: './citas-solicitud-vacuna-covid-paso2.component.html',
  imports: [DiasLibresComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudVacunaCovidPaso2Component {
  protected readonly state = inject(VacunaState);
  private readonly ventanas = ventanas();
  protected readonly isXS = inject(BreakpointService).isXS;

  protected readonly esSegunda = !!this.state.agendaEspejo();
  protected readonly lugarCita = this.state.lugar();
  private readonly diasAgenda = this.state.diasAgenda();
  protected readonly dias = this.diasAgenda.map(({ fecha }) => fecha).sort((a, b) => a - b);
  protected readonly ultimoDiaAgenda = this.dias.at(-1) ?? Date.now();
  protected readonly selectedDay = signal(Math.max(this.dias[0] ?? 0, Date.now()));
  /** The hour that the patient accepted last. A look at another month clears it. */
  protected readonly elegida = signal<HoraElegida | null>(null);

  protected changeMonth(fecha: number): void {
    this.selectedDay.set(fecha);
    this.elegir(null);
  }

  protected async dayClicked(dia: DiaReserva): Promise<void> {
    if (!dia.libre) return void abrirDia(this.ventanas, { dia, horas: null, noPresencial: NO_PRESENCIAL });
    const franjas = this.diasAgenda.filter(({ fecha }) => sumarDias(fecha) === dia.fecha);
    const agenda = franjas.length > 1 ? await this.muestraFranjasDisponibles(franjas) : franjas[0];
    const hueco = agenda && (await this.muestraHorasDisponibles(dia, agenda, franjas.length > 1 ? FRANJA_LLENA : undefined));
    if (hueco) this.elegir({ hueco, agenda });
  }

  private elegir(hora: HoraElegida | null): void {
    this.elegida.set(hora);
    if (!this.esSegunda) this.state.onCheckVacunaUnaDosis(hora?.agenda ?? null);
  }

  protected selectHueco(hora: HoraElegida): void {
    if (this.esSegunda) this.state.onAgendaHuecoEspejoSelect(hora);
    else this.state.onAgendaHuecoSelect(hora);
  }

  private muestraFranjasDisponibles(franjas: FranjaVacunaCovid[]) {
    return this.ventanas.abrir(FranjasDiaComponent, { title: t('Elige una franja'), long: true, inputs: { franjas } });
  }

  private muestraHorasDisponibles(dia: DiaReserva, franja: FranjaVacunaCovid, sinHoras?: string) {
    const horas = this.state.horas(dia.fecha, franja).pipe(map(sinHorasRepetidas));
    return abrirDia(this.ventanas, { dia, horas, noPresencial: NO_PRESENCIAL, ...(sinHoras && { sinHoras }) });
  }
}
