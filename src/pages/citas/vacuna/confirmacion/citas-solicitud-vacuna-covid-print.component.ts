/*
 * Supplies the paper receipt with the doses of the booking held in VacunaState. It uses the same
 * dosisDe as the confirmation on screen, so a change there reaches both.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { ResguardoCitaComponent } from '../../reserva/confirmacion/resguardo-cita.component';
import { textoAdicional, textoTfnoCancelable } from '../textos';
import { VacunaState } from '../vacuna.state';
import { dosisDe } from './dosis';

/** The printed receipt of a booked vaccine. */
@Component({
  selector: 'citas-solicitud-vacuna-covid-print',
  templateUrl: './citas-solicitud-vacuna-covid-print.component.html',
  imports: [FormatDatePipe, ResguardoCitaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudVacunaCovidPrintComponent {
  protected readonly state = inject(VacunaState);
  protected readonly info = this.state.infoCitaVacunaCovid();
  /**
   * Needs a booking already in the state when the component is created, since dosisDe destructures
   * it at once. The list is computed once and does not follow later changes of the state.
   */
  protected readonly dosisReservadas = dosisDe(this.state.citaVacunaCovid()!, this.info);
  protected readonly textoAdicional = textoAdicional;
  protected readonly textoTfnoCancelable = textoTfnoCancelable;
}
