import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { GlobalService } from '@core/session/global.service';
import { TranslatePipe } from '@core/texts/translate';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';

/** Whose medicines these are, and of which day. */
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
  `,
  imports: [DateTimeZonePipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CabeceraImpresionComponent {
  readonly centro = input<string | null>();
  private readonly globalData = inject(GlobalService).globalData;
  protected readonly fechaEmision = Date.now();
  protected readonly kelnu = computed(() => this.globalData().kelnu);
  protected readonly paciente = computed(() => {
    const { nombre, apellido1, apellido2 } = this.globalData();
    return `${apellido1 ?? ''} ${apellido2 ?? ''}, ${nombre ?? ''}`;
  });
}
