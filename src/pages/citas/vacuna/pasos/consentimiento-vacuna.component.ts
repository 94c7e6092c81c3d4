import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { GlobalService } from '@core/session/global.service';
import { I18nService, type TextoIdioma } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { ConsentimientoMenoresService } from '@shared/documentos/consentimiento-menores.service';

/** What the patient consents to, in the server's words, and the form that they sign. */
@Component({
  selector: 'consentimiento-vacuna',
  template: `
    <p>
      <span translate>Paciente:</span>&ngsp;<strong>{{ paciente() }}</strong>
    </p>
    <div [innerHTML]="i18n.pick(mensaje())"></div>
    <p translate>
      NOTA: Debes descargar y firmar el consentimiento informado para llevarlo el día de la vacunación. También podrás rellenarlo en el punto de
      vacunación, si no dispones de medios para hacerlo.
    </p>
    <button type="button" class="btn btn-link enlace-texto icon-download" (click)="descargarConsentimiento()">
      <span translate>Descargar consentimiento</span>
    </button>
  `,
  imports: [TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsentimientoVacunaComponent {
  readonly mensaje = input.required<TextoIdioma>();

  protected readonly paciente = inject(GlobalService).nombreCompleto;
  protected readonly i18n = inject(I18nService);
  private readonly consentimiento = inject(ConsentimientoMenoresService);
  protected readonly descargarConsentimiento = () => this.consentimiento.descargar();
}
