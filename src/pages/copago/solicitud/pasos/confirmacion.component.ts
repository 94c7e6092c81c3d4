import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { nombreCompleto } from '@core/session/global-data';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import { CopagoSolicitudState } from '../copago-solicitud.state';

const TRAMOS = [
  { nivel: '1', texto: t('Menos de 6000 €') },
  { nivel: '2', texto: t('Entre 6001 € y 18000 €') },
] as const;

/** The last step: what the applicant declares and allows, and the whole request once more before it is sent. */
@Component({
  selector: 'confirmacion-copago',
  templateUrl: './confirmacion.component.html',
  styles: `
    .declaraciones > li + li {
      margin-top: 0.5rem;
    }

    .lista__fila > .datos {
      flex: 1;
      min-width: 0;
      margin: 0;
    }
  `,
  imports: [CampoComponent, CampoControlDirective, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConfirmacionComponent {
  private readonly i18nService = inject(I18nService);
  protected readonly state = inject(CopagoSolicitudState);
  protected readonly globalData = inject(GlobalService).globalData;
  protected readonly tramos = TRAMOS;
  protected readonly nombreCompleto = nombreCompleto;

  protected readonly representa = computed(() => this.globalData().esRepresentado && !!this.globalData().datosRepresentante);
  /** In Basque, the code of the card comes before the word that says whose it is. */
  protected readonly codigoPrimero = computed(() => this.i18nService.getCurrentLanguage() === 'eu');
}
