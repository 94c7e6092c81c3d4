import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { ResguardoCitaComponent } from '../../reserva/confirmacion/resguardo-cita.component';
import { dondeEs, esCitaTelefonica, quienAtiende, tipoDeCita, tituloLugar, type CitaReservada } from '../cita-reservada';

/** The printed receipt of a booked appointment. */
@Component({
  selector: 'citas-solicitud-print',
  templateUrl: './citas-solicitud-print.component.html',
  imports: [FormatDatePipe, ResguardoCitaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudPrintComponent {
  readonly citaReservada = input.required<CitaReservada>();
  readonly citacionPCR = input(false);

  private readonly i18nService = inject(I18nService);
  protected readonly tipo = computed(() => tipoDeCita(this.citaReservada(), this.i18nService));
  protected readonly quien = computed(() => quienAtiende(this.citaReservada(), true));
  protected readonly lugar = computed(() => ({
    titulo: tituloLugar(this.citaReservada(), this.citacionPCR()),
    nombre: dondeEs(this.citaReservada()),
  }));
  protected readonly esTelefonica = computed(() => esCitaTelefonica(this.citaReservada().tipoServicio));
}
