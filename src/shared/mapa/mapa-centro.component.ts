import { booleanAttribute, ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { EnvService } from '@core/config/env.service';
import { InAppBrowserPlugin } from '@core/plugins/in-app-browser.plugin';
import { parseUrl } from '@core/routing/parse-url';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';

/**
 * `<mapa-centro [url]="url" />`: a map of where a centre is, at the address that `getUrlLocalizacionCentro` gives. The web
 * shows the map in the page; on the phone a button opens it. The component shows nothing if the address is not one of the
 * app's own pages.
 */
@Component({
  selector: 'mapa-centro',
  template: `
    @if (direccion(); as direccion) {
      @if (esMovil) {
        <button type="button" class="btn btn-outline-primary icon-mobile-route" (click)="abrir(direccion)">{{ etiqueta() | translate }}</button>
      } @else {
        <iframe
          class="mapa-centro"
          id="iframeMapa"
          [title]="'Mapa donde está situado el Centro/Consultorio médico' | translate"
          [src]="marco()"
        ></iframe>
      }
    }
  `,
  styleUrl: './mapa-centro.component.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MapaCentroComponent {
  readonly url = input.required<string | null | undefined>();
  readonly etiqueta = input(t('Ver mapa'));
  /** On the phone, opens the map at once: a patient who has asked for the map needs no second press. */
  readonly alMomento = input(false, { transform: booleanAttribute });

  private readonly envService = inject(EnvService);
  private readonly sanitizer = inject(DomSanitizer);
  protected readonly esMovil = this.envService.isPhoneApp();
  protected readonly direccion = computed(() => propia(this.url(), this.envService.getUrlApp()));
  // `propia()` lets only the app's own addresses through.
  protected readonly marco = computed(() => this.sanitizer.bypassSecurityTrustResourceUrl(this.direccion()));

  constructor() {
    effect(() => this.esMovil && this.alMomento() && this.direccion() && this.abrir(this.direccion()));
  }

  protected readonly abrir = (direccion: string) => InAppBrowserPlugin.browse(direccion);
}

/** The complete address of a page of the app, or an empty text for any other address. */
export function propia(url: string | null | undefined, base: string): string {
  const direccion = url ? parseUrl(url, base) : undefined;
  return direccion && /^https?:$/.test(direccion.protocol) && direccion.origin === new URL(base).origin ? direccion.href : '';
}
