import { Directive, ElementRef, inject, type OnInit } from '@angular/core';
import { EnvService } from '@core/config/env.service';
import { InAppBrowserPlugin } from '@core/plugins/in-app-browser.plugin';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker } from '@core/texts/translation-marker';

/** `<a extLink href="https://…">`: a page outside, in a new window or, from the phone app, in the device's own browser. */
@Directive({
  selector: 'a[extLink]',
  host: { target: '_blank', rel: 'noopener', '[title]': 'i18nService.instant(aviso)' },
})
export class ExternalLinkDirective implements OnInit {
  private readonly enlace: HTMLAnchorElement = inject(ElementRef).nativeElement;
  private readonly envService = inject(EnvService);
  protected readonly i18nService = inject(I18nService);
  protected readonly aviso = translationMarker('Se abre en ventana nueva');

  /** After the page's own listeners: a click that the page has cancelled opens nothing. */
  ngOnInit(): void {
    if (this.envService.isPhoneApp()) this.enlace.addEventListener('click', (event) => this.abrir(event));
  }

  /** The phone's web view must not leave the app. */
  private abrir(event: Event): void {
    if (event.defaultPrevented) return;
    event.preventDefault();
    event.stopPropagation();
    const { href, protocol } = new URL(this.enlace.getAttribute('href')!, this.envService.getUrlDomain());
    if (/^(https?|tel|mailto):$/.test(protocol)) InAppBrowserPlugin.open(href, '_system');
  }
}
