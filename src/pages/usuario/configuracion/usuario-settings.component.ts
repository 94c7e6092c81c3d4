import { ChangeDetectionStrategy, Component, computed, inject, Injector, signal } from '@angular/core';
import { EnvService } from '@core/config/env.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { InterruptorComponent } from '@shared/formularios/interruptor.component';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { AjusteNotificacionesComponent } from './ajuste-notificaciones.component';
import { AjusteVinculoComponent } from './ajuste-vinculo.component';
import { EditarContactoComponent } from './editar-contacto.component';

/** How Velmora speaks to the patient and reaches them; on a phone also how they sign in, and whether notices come. */
@Component({
  selector: 'app-usuario-settings',
  templateUrl: './usuario-settings.component.html',
  imports: [AjusteNotificacionesComponent, AjusteVinculoComponent, InterruptorComponent, TituloPaginaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UsuarioSettingsComponent {
  private readonly injector = inject(Injector);
  private readonly globalService = inject(GlobalService);
  private readonly modalDialogService = inject(ModalDialogService);
  protected readonly i18nService = inject(I18nService);

  protected readonly app = inject(EnvService).isPhoneApp();
  protected readonly datos = this.globalService.globalData;
  /** The settings belong to the holder of the account. */
  protected readonly bloqueoEdicion = computed(() => this.datos().esRepresentado && !!this.datos().datosRepresentante);
  protected readonly langText = computed(() => this.i18nService.getLanguageLiteral(this.i18nService.getCurrentLanguage()));

  /** What was typed and not sent yet: closing the window does not lose it. */
  private readonly formTelefono = signal(this.datos().telefono ?? '');
  private readonly formCorreo = signal(this.datos().email ?? '');

  protected onLanguage = (castellano: boolean) => this.globalService.elegirIdioma(castellano ? 'es' : 'eu');

  protected modalDatosPersonales(): void {
    this.modalDialogService.openWindow(EditarContactoComponent, {
      title: t('Modificar datos personales'),
      inputs: { formTelefono: this.formTelefono, formCorreo: this.formCorreo },
      showCloseButton: false,
      injector: this.injector,
    });
  }
}
