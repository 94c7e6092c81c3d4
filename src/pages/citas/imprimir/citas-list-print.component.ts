import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import { TipoCita } from '@core/config/app-constants';
import { apellidosYNombre } from '@core/session/global-data';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { nombreAtencion } from '@shared/citas/atencion';
import { DateTimeZonePipe, FormatDatePipe } from '@shared/fechas/fechas.pipes';

/** A printed list of appointments: upcoming ones or past ones. */
@Component({
  selector: 'citas-list-print',
  templateUrl: './citas-list-print.component.html',
  styles: 'td:not(:last-child) { text-align: center }',
  imports: [DateTimeZonePipe, FormatDatePipe, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasListPrintComponent {
  readonly citas = input<readonly Cita[]>([]);
  readonly citasAnteriores = input<readonly Cita[]>([]);
  /** A sentence for each kind that could not be read. Without it, the patient would take the list for complete. */
  readonly fallos = input<readonly string[]>([]);
  /** The limits of the search, as instants. */
  readonly fechaDesde = input<number>();
  readonly fechaHasta = input<number>();

  private readonly paciente = inject(GlobalService).globalData;
  protected readonly emision = Date.now();
  protected readonly kelnu = computed(() => this.paciente().kelnu);
  protected readonly nombreApellidos = computed(() => apellidosYNombre(this.paciente()));

  protected readonly anteriores = computed(() => this.citasAnteriores().length > 0);

  protected readonly nombreAtencion = nombreAtencion;

  /** The professional or the service, and the place. */
  protected agenda({ tipo, nombreMedico, medPres, centro, descEsp }: Cita): string {
    if (this.anteriores()) return `${nombreMedico}, ${centro}` + (tipo === TipoCita.hci ? ` - ${descEsp}` : '');
    return tipo === TipoCita.hci ? `${medPres}, ${centro} - ${descEsp}` : `${nombreMedico || medPres}, ${centro}`;
  }
}
