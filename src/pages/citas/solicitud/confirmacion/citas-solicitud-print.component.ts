import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { dondeEs, esCitaTelefonica, quienAtiende, tituloLugar, type CitaReservada } from '../cita-reservada';
import { NombreTipoPipe } from '../nombre-tipo.pipe';

/** The receipt of a booked appointment, for paper. */
@Component({
  selector: 'citas-solicitud-print',
  templateUrl: './citas-solicitud-print.component.html',
  imports: [FormatDatePipe, NombreTipoPipe, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudPrintComponent {
  readonly citaReservada = input.required<CitaReservada>();
  readonly citacionPCR = input(false);

  protected readonly nombreApellidos = inject(GlobalService).nombreCompleto;
  protected readonly quien = computed(() => quienAtiende(this.citaReservada(), true));
  protected readonly lugar = computed(() => ({
    titulo: tituloLugar(this.citaReservada(), this.citacionPCR()),
    nombre: dondeEs(this.citaReservada()),
  }));
  protected readonly esTelefonica = computed(() => esCitaTelefonica(this.citaReservada().tipoServicio));
}
