/*
 * Shows the number through the `telefono` pipe, as a button in the phone app and as plain text
 * elsewhere; the button dials the unformatted input.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { EnvService } from '@core/config/env.service';
import { InAppBrowserPlugin } from '@core/plugins/in-app-browser.plugin';
import { TelefonoPipe } from '../textos/textos.pipes';

/** A telephone number. On the phone, a touch calls it. */
@Component({
  selector: 'app-telefono',
  template: `
    @if (esMovil) {
      <button type="button" class="btn btn-link enlace-texto" (click)="callNumber(numero())">{{ numero() | telefono }}</button>
    } @else {
      <span>{{ numero() | telefono }}</span>
    }
  `,
  imports: [TelefonoPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TelefonoComponent {
  readonly numero = input.required<string>();
  protected readonly esMovil = inject(EnvService).isPhoneApp();
  /**
   * The template calls this with the component as `this`, so `dial` must not depend on being
   * called on the plugin.
   */
  protected readonly callNumber = InAppBrowserPlugin.dial;
}
