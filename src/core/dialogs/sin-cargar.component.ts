import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { mostrarBanner } from '../config/host-page';
import { TranslateDirective } from '../texts/translate';
import { Ventana } from './dialog.types';

/**
 * In place of a page or a window whose script did not come. Another try may bring it; loading the app anew is sure to, since a
 * new release drops the files that the old one still asks for.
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
    // Some pages take the banner away themselves.
    if (this.esPagina) mostrarBanner(false);
  }
}
