import { Directive, inject } from '@angular/core';
import { EnvService } from '../../core/config/env.service';
import { InAppBrowserPlugin } from '../../core/device/plugins/in-app-browser.plugin';
import { I18nService } from '../../core/texts/i18n.service';
import { translationMarker } from '../../core/texts/translation-marker';

/** `<a extLink href="https://…">`: a page outside, in a new window or, from the phone app, in the device's own browser. */
@Directive({
  selector: 'a[extLink]',
  host: { target: '_blank', rel: 'noopener', '[title]': 'i18nService.instant(aviso)', '(click)': 'abrir($event)' },
})
export class ExternalLinkDirective {
  private readonly envService = inject(EnvService);
  protected readonly i18nService = inject(I18nService);
  protected readonly aviso = translationMarker('Se abre en ventana nueva');

  /** The phone's web view must not leave the app. */
  protected abrir(event: Event): void {
    if (!this.envService.isPhoneApp()) return;
    event.preventDefault();
    const address = (event.currentTarget as HTMLAnchorElement).getAttribute('href')!;
    InAppBrowserPlugin.open(new URL(address, this.envService.getUrlDomain()).href, '_system');
  }
}
