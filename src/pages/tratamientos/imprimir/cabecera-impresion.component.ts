/*
 * Builds the head that TratamientosPrintComponent and PrescripcionesAmbPrintComponent put above
 * their tables. The centre and the sentences about failed lists come in through inputs, while the
 * patient's name and the kelnu come from the session. It attaches only to a header element with
 * the attribute impresion.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { apellidosYNombre } from '@core/session/global-data';
import { GlobalService } from '@core/session/global.service';
import { TranslatePipe } from '@core/texts/translate';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';

/** The head of the printed page: the patient, the date, and the lists that are missing. */
@Component({
  selector: 'header[impresion]',
  template: `
    <img src="./images/servicio_orvanio_salud.svg" alt="" />
    <p>
      <span class="fecha">{{ 'Fecha:' | translate }} {{ fechaEmision | dateTimeZone }}</span>
      {{ 'Paciente:' | translate }} {{ paciente() }}
      <br />
      {{ 'Centro:' | translate }} {{ centro() }}
      <br />
      KELNU: {{ kelnu() }}
    </p>
    @for (fallo of fallos(); track fallo) {
      <p>{{ fallo | translate }}</p>
    }
  `,
  imports: [DateTimeZonePipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CabeceraImpresionComponent {
  /**
   * With null or undefined, the label stays and nothing follows it.
   */
  readonly centro = input<string | null>();
  /** A sentence for each list that could not be read. */
  readonly fallos = input<readonly string[]>([]);
  /**
   * This is the signal, not its value, so both computed fields below follow a change of the
   * session data.
   */
  private readonly globalData = inject(GlobalService).globalData;
  /**
   * Read once, when the component is created, so the date stays the same for as long as this head
   * exists.
   */
  protected readonly fechaEmision = Date.now();
  protected readonly kelnu = computed(() => this.globalData().kelnu);
  protected readonly paciente = computed(() => apellidosYNombre(this.globalData()));
}
