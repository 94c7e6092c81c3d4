import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { EnvService } from '../../../core/config/env.service';
import { InAppBrowserPlugin } from '../../../core/device/plugins/in-app-browser.plugin';
import { GlobalService } from '../../../core/session/global.service';
import { I18nService } from '../../../core/texts/i18n.service';
import { translationMarker as t } from '../../../core/texts/translation-marker';
import { CitasState } from '../citas.state';

/** Whom to ask when a video consultation does not work. */
@Component({
  selector: 'soporte-videoconsultas',
  template: `
    @if (soporte(); as soporte) {
      <p>{{ i18nService.elegir({ es: soporte.textoEs, eu: soporte.textoEu }) }}</p>
      @if (soporte.telefono; as telefono) {
        <p>
          @if (esMovil) {
            <button type="button" class="btn btn-link enlace-texto icon-phone" (click)="callNumber(telefono)">{{ telefono }}</button>
          } @else {
            <span class="icon-phone">{{ telefono }}</span>
          }
        </p>
      }
      @if (soporte.email; as email) {
        <p>
          <a class="icon-mail" [href]="'mailto:' + email + asunto()">{{ email }}</a>
        </p>
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SoporteComponent {
  private readonly state = inject(CitasState);
  private readonly globalService = inject(GlobalService);
  protected readonly i18nService = inject(I18nService);
  protected readonly esMovil = inject(EnvService).isPhoneApp();

  protected readonly soporte = computed(() => this.state.infoSoporteCitacion()?.videoconsultas);
  protected readonly asunto = computed(
    () => `?subject=KELNU ${this.globalService.globalData().kelnu} - ${this.i18nService.instant(t('Dudas/Problemas Videoconsulta'))}`,
  );

  protected callNumber = (telefono: string) => InAppBrowserPlugin.open('tel:' + telefono.replace(/\D/g, ''), '_system');
}
