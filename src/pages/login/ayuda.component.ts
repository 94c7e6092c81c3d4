import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { environment } from '@env/environment';
import { Ventana } from '@core/dialogs/dialog.types';
import { InAppBrowserPlugin } from '@core/plugins/in-app-browser.plugin';
import { TranslateDirective } from '@core/texts/translate';

/** Explains how a patient gets their first password. */
@Component({
  selector: 'app-ayuda-login',
  template: `
    <p>
      <strong translate>¿Cómo accedo a la aplicación Velmora?</strong>
    </p>
    <ul>
      <li>
        <span translate>Si dispones de Certificado Digital /</span>&nbsp;<button type="button" class="enlace" (click)="abrir(sitios.dnie)" translate>
          DNI electrónico</button
        >&nbsp;/&nbsp;<button type="button" class="enlace" (click)="abrir(sitios.clave)" translate>Cl&#64;ve Permanente</button
        ><span translate>, entra en la aplicación web de VLM y crea la contraseña en "Crear contraseña"</span>
        <span class="icon-user" aria-hidden="true"></span>
      </li>
      <li translate>Y si no, acude a tu Centro de Salud para solicitar el alta</li>
    </ul>
    <div class="acciones">
      <button type="button" data-back class="btn btn-default" (click)="ventana.cerrar()" translate>Salir</button>
    </div>
  `,
  styles: `
    .enlace {
      padding: 0;
      border: 0;
      background: none;
      color: var(--bs-link-color);
      text-decoration: underline;
    }
    li + li {
      margin-top: 0.75rem;
    }
    .icon-user {
      margin-left: 0.25em;
    }
  `,
  imports: [TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AyudaComponent {
  protected readonly ventana = inject(Ventana);
  protected readonly sitios = environment.identificacion;
  protected abrir = (sitio: string) => InAppBrowserPlugin.open(sitio);
}
