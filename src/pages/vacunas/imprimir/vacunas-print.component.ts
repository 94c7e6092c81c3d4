import { formatDate } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { Vacunas } from '@core/api/salud/vacunas.records';
import { apellidosYNombre } from '@core/session/global-data';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { esNoValida, sumarDosis } from '../registro';

/** The printed vaccination card. Its dates start with the day in both languages, as on the card of the health centre. */
@Component({
  selector: 'vacunas-print',
  templateUrl: './vacunas-print.component.html',
  imports: [DateTimeZonePipe, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VacunasPrintComponent {
  readonly vacunas = input.required<Vacunas>();
  readonly fechaEmision = input.required<number>();

  protected readonly esNoValida = esNoValida;
  private readonly paciente = inject(GlobalService).globalData;
  /** In the time of the device that prints. */
  protected readonly emision = computed(() => formatDate(this.fechaEmision(), 'dd-MM-yyyy HH:mm', 'es'));
  protected readonly nombreApellidos = computed(() => apellidosYNombre(this.paciente()));
  protected readonly listaDosisReducidas = computed(() => sumarDosis(this.vacunas().listaDosis));
}
