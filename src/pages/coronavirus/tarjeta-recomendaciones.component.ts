/*
 * Draws a small card with an optional picture and a link to the general recommendations. It loads
 * nothing and keeps no state, so a page can place it anywhere with just an image address.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslateDirective } from '@core/texts/translate';

/**
 * `<tarjeta-recomendaciones imagen="./images/…" />`: a card beside the pages of this section, with the link to the general
 * recommendations.
 */
@Component({
  selector: 'tarjeta-recomendaciones',
  template: `
    <section class="tarjeta">
      @if (imagen()) {
        <img class="tarjeta__imagen solo-ancho" [src]="imagen()" alt="" width="320" height="150" />
      }
      <h2 class="tarjeta__titulo" translate>Recomendaciones</h2>
      <p translate>Consulta las recomendaciones acerca del COVID-19.</p>
      <a class="btn btn-outline-primary icon-lamp" routerLink="/coronavirus/recomendaciones" translate>Información</a>
    </section>
  `,
  imports: [RouterLink, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TarjetaRecomendacionesComponent {
  /**
   * An empty address leaves the picture out, and the heading, text and link remain.
   */
  readonly imagen = input('');
}
