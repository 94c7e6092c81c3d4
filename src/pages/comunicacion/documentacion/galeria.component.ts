/*
 * Shows a set of photographs in a carousel, with a loading sign behind each one until the browser
 * has finished with it. The template compares every address with `llegadas`, and the `load` and
 * `error` events of each image add to that list through `llega`.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { CarruselComponent } from '@shared/pantalla/carrusel.component';
import { CargandoComponent } from '@shared/peticiones/cargando.component';

/** Photographs, one at a time. */
@Component({
  selector: 'galeria-imagenes',
  template: `
    <carrusel [total]="imagenes().length" [(activa)]="activa">
      @for (imagen of imagenes(); track $index) {
        <div class="foto">
          @if (!llegadas().includes(imagen)) {
            <app-cargando suelto />
          }
          <img [src]="imagen" [alt]="('Fotografía' | translate) + ' ' + ($index + 1)" (load)="llega(imagen)" (error)="llega(imagen)" />
        </div>
      }
    </carrusel>
  `,
  styles: `
    .foto {
      display: grid;
      place-items: center;
      min-height: 12rem;
    }

    /* The photograph covers the loading sign once it has arrived. */
    .foto > * {
      grid-area: 1 / 1;
    }

    img {
      max-width: 100%;
      max-height: 70dvh;
      z-index: 1;
      background: #fff;
    }
  `,
  imports: [CargandoComponent, CarruselComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GaleriaComponent {
  /** The addresses of the photographs. */
  readonly imagenes = input.required<readonly string[]>();
  /**
   * Bound in both directions, so the carousel writes its position back here; it starts at 0.
   */
  protected readonly activa = signal(0);
  /**
   * Holds addresses, not positions, so two equal addresses count as arrived together.
   */
  protected readonly llegadas = signal<readonly string[]>([]);

  /**
   * Failed images are added too, otherwise their loading sign would stay for good. The array is
   * replaced because a signal does not notice a change inside the same array. A repeated address
   * does no harm, as the template only asks whether it is included.
   */
  protected llega = (imagen: string) => this.llegadas.update((llegadas) => [...llegadas, imagen]);
}
