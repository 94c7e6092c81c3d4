import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { showBanner } from '../config/host-page';
import { TranslateDirective } from '../texts/translate';
import { Ventana } from './dialog.types';

/**
 * Shown instead of a page or a window whose script could not be loaded. Another try may help. Reloading the app always helps,
 * because a new release deletes the files that the old one still asks for.
 */
@Component({
  selector: 'app-sin-cargar',
  template: `
    @if (esPagina) {
      <h1 class="titulo-pagina" translate>Página sin cargar</h1>
    }
    <p translate>No se ha podido cargar esta parte de la aplicación. Comprueba tu conexión y vuelve a cargar la página.</p>
    <button type="button" class="btn btn-default" (click)="recargar()" translate>Volver a cargar</button>
  `,
  imports: [TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SinCargarComponent {
  protected readonly esPagina = !inject(Ventana, { optional: true });
  protected readonly recargar = () => location.reload();

  constructor() {
    // Some pages remove the banner themselves.
    if (this.esPagina) showBanner(false);
  }
}
