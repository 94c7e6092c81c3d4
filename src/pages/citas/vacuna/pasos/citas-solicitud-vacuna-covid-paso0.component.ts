import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ventanas } from '@core/dialogs/ventanas';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { VacunaState } from '../vacuna.state';
import { ConsentimientoVacunaComponent } from './consentimiento-vacuna.component';

/** The choice of the vaccine. One of the vaccines may need the patient's informed consent. */
@Component({
  selector: 'app-citas-solicitud-vacuna-covid-paso0',
  template: `
    <h2 tabindex="-1">{{ state.nombre() | translate }}</h2>
    <h3 id="vacunas" translate>Selección de la vacuna</h3>
    <p translate>Las fechas disponibles pueden variar en función de la vacuna que elijas</p>
    @if (info.mensajeVacunaRecomendadaEs; as es) {
      <div class="aviso icon-mobile-info"><div [innerHTML]="i18n.pick({ es, eu: info.mensajeVacunaRecomendadaEu })"></div></div>
    }
    <ul class="elecciones" aria-labelledby="vacunas">
      @for (tipo of info.tiposVacunas; track $index) {
        <li>
          <button
            type="button"
            class="eleccion icon-right-open"
            [attr.aria-current]="tipo === state.tipoVacunaSeleccionada() ? 'true' : null"
            (click)="selectVacuna(tipo)"
          >
            <span class="eleccion__texto">{{ tipo }}</span>
          </button>
        </li>
      }
    </ul>
  `,
  imports: [TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudVacunaCovidPaso0Component {
  protected readonly state = inject(VacunaState);
  protected readonly i18n = inject(I18nService);
  private readonly ventanas = ventanas();
  protected readonly info = this.state.infoCitaVacunaCovid();

  protected async selectVacuna(tipo: string): Promise<void> {
    const { mensajeConsentimientoEs, vacunaMostrarConsentimiento } = this.info;
    const pideConsentimiento = mensajeConsentimientoEs && tipo.toUpperCase() === vacunaMostrarConsentimiento?.toUpperCase();
    if (!pideConsentimiento || (await this.showConsentimiento()) === 'si') this.state.onTipoVacunaSeleccionada(tipo);
  }

  private showConsentimiento() {
    const mensaje = { es: this.info.mensajeConsentimientoEs, eu: this.info.mensajeConsentimientoEu };
    return this.ventanas.preguntar(ConsentimientoVacunaComponent, { title: t('CONSENTIMIENTO'), long: true, inputs: { mensaje } });
  }
}
