/*
 * Shows each contact only when the parent passes a value that is not empty. In the phone app the
 * number is a button that dials; elsewhere it is plain text. The mail link joins the address with
 * a computed subject that names the patient's KELNU.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { EnvService } from '@core/config/env.service';
import { InAppBrowserPlugin } from '@core/plugins/in-app-browser.plugin';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';

/** The support for video consultations: a telephone number, and an e-mail that says who writes and why. */
@Component({
  selector: 'contacto-soporte',
  template: `
    @if (telefono(); as telefono) {
      <div>
        @if (esMovil) {
          <button type="button" class="btn btn-link enlace-texto icon-phone" (click)="callNumber(telefono)">{{ telefono }}</button>
        } @else {
          <span class="icon-phone">{{ telefono }}</span>
        }
      </div>
    }
    @if (email(); as email) {
      <div>
        <a class="icon-mail" [href]="'mailto:' + email + asunto()">{{ email }}</a>
      </div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactoSoporteComponent {
  readonly telefono = input<string | null>();
  readonly email = input<string | null>();

  private readonly globalService = inject(GlobalService);
  private readonly i18nService = inject(I18nService);
  protected readonly esMovil = inject(EnvService).isPhoneApp();
  /**
   * Begins with "?" because the template puts it right after the address. Encoding matters: the
   * slash in "Dudas/Problemas" becomes %2F and each space %20.
   */
  protected readonly asunto = computed(() => {
    const texto = this.i18nService.instant(t('Dudas/Problemas Videoconsulta'));
    return `?subject=${encodeURIComponent(`KELNU ${this.globalService.globalData().kelnu} - ${texto}`)}`;
  });

  /**
   * Called as a member of this component, so dial must work without InAppBrowserPlugin as its
   * "this".
   */
  protected readonly callNumber = InAppBrowserPlugin.dial;
}
