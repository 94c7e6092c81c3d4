import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';

/** The frame of a page with one reading: what to do, the day and the values, and the buttons that go in its foot. */
@Component({
  selector: 'pagina-toma',
  template: `
    <h1 class="titulo-pagina" translate>Automediciones</h1>
    <h2>{{ subtitulo() }}</h2>
    @if (escribiendo()) {
      <p translate>Si no dispones de un dato en este momento, puedes volver más tarde para rellenarlo.</p>
      @if (recuperada()) {
        <p class="aviso aviso--atencion icon-attention" translate>
          Hemos recuperado los valores que no llegaste a guardar. Revísalos antes de guardarlos.
        </p>
      }
    }
    <form class="tarjeta" id="dgps" tabindex="-1" novalidate (submit)="$event.preventDefault(); guardar.emit()">
      <ng-content />
      <div class="acciones">
        <a class="btn btn-outline-primary icon-left-open" routerLink="/monitorizacion" (click)="volver.emit()">
          {{ (escribiendo() ? 'Volver sin guardar' : 'Volver') | translate }}
        </a>
        <ng-content select="button" />
      </div>
    </form>
  `,
  styleUrl: './pagina-toma.component.scss',
  imports: [RouterLink, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaginaTomaComponent {
  readonly subtitulo = input.required<string>();
  /** Something may still be typed. */
  readonly escribiendo = input.required<boolean>();
  /** The values are those of an earlier visit. */
  readonly recuperada = input(false);
  readonly guardar = output();
  readonly volver = output();
}
