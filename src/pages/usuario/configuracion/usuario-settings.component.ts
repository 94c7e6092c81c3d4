/*
 * Prepares the settings page: language, contact details and the state that decides what can be
 * edited. It provides the class with the typed contact data, so unsent text survives closing the
 * edit window but is lost with the page. Editing is blocked while the patient is represented and
 * the representative's data is present; one of the two alone does not block it.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { EnvService } from '@core/config/env.service';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { InterruptorComponent } from '@shared/formularios/interruptor.component';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { AjusteNotificacionesComponent } from './ajuste-notificaciones.component';
import { AjusteVinculoComponent } from './ajuste-vinculo.component';
import { ContactoEscrito, EditarContactoComponent } from './editar-contacto.component';

/** The patient's language and contact details. On a phone, also the sign-in with the sensor, and the notices. */
@Component({
  selector: 'app-usuario-settings',
  templateUrl: './usuario-settings.component.html',
  providers: [ContactoEscrito],
  imports: [AjusteNotificacionesComponent, AjusteVinculoComponent, InterruptorComponent, TituloPaginaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UsuarioSettingsComponent {
  private readonly globalService = inject(GlobalService);
  private readonly ventanas = ventanas();
  protected readonly i18nService = inject(I18nService);

  /**
   * Asked once, when the page is created, and kept as a plain value.
   */
  protected readonly app = inject(EnvService).isPhoneApp();
  /**
   * Holds the signal itself and not its present value, so everything that reads it follows later
   * changes in the session.
   */
  protected readonly datos = this.globalService.globalData;
  /** Only the holder of the account can change the settings. */
  protected readonly bloqueoEdicion = computed(() => this.datos().esRepresentado && !!this.datos().datosRepresentante);
  protected readonly langText = computed(() => this.i18nService.getLanguageLiteral(this.i18nService.getCurrentLanguage()));

  /**
   * The switch has two positions for two languages: true selects 'es' and false selects 'eu'.
   */
  protected onLanguage = (castellano: boolean) => this.globalService.setIdioma(castellano ? 'es' : 'eu');

  protected modalDatosPersonales(): void {
    // The window has no close button of its own because the form inside brings a cancel button.
    // The result is not needed, as the form updates the session itself.
    void this.ventanas.abrir(EditarContactoComponent, { title: t('Modificar datos personales'), showCloseButton: false });
  }
}
