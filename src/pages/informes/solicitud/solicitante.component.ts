import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { nombreCompleto } from '@core/session/global-data';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslatePipe } from '@core/texts/translate';

/**
 * The person who requests the copy, and the patient for whom they request it. In the two languages, the names are at
 * different places of the sentence.
 */
@Component({
  selector: 'solicitante-informe',
  template: `
    <p>
      {{ 'Yo,' | translate }}
      @if (representante(); as representante) {
        <strong>{{ representante }}</strong>, {{ enNombreDe()[0] }} <strong>{{ paciente() }}</strong> {{ enNombreDe()[1] }},
      } @else {
        <strong>{{ paciente() }}</strong>,
      }
      {{ 'quiero solicitar el siguiente informe:' | translate }}
    </p>
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SolicitanteComponent {
  private readonly i18nService = inject(I18nService);
  private readonly globalData = inject(GlobalService).globalData;

  protected readonly paciente = computed(() => nombreCompleto(this.globalData()));
  protected readonly representante = computed(() => {
    const { esRepresentado, datosRepresentante } = this.globalData();
    return esRepresentado && datosRepresentante ? nombreCompleto(datosRepresentante) : null;
  });
  /** The words before and after the patient's name. */
  protected readonly enNombreDe = computed(() => {
    const { kelnu } = this.globalData();
    return this.i18nService.getCurrentLanguage() === 'eu' ? [`KELNU ${kelnu} duen`, 'pertsonaren izenean'] : ['en nombre de', `con KELNU ${kelnu}`];
  });
}
