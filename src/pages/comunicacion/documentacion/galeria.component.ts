import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { CarruselComponent } from '@shared/pantalla/carrusel.component';

/** Photographs, one at a time. */
@Component({
  selector: 'galeria-imagenes',
  template: `
    <carrusel [total]="imagenes().length" [(activa)]="activa">
      @for (imagen of imagenes(); track $index) {
        <div class="foto">
          <span class="cargando"></span>
          <img [src]="imagen" [alt]="('Fotografía' | translate) + ' ' + ($index + 1)" />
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

    /* The photograph comes to lie on what turns while it loads. */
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
  imports: [CarruselComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GaleriaComponent {
  /** Their addresses. */
  readonly imagenes = input.required<readonly string[]>();
  protected readonly activa = signal(0);
}
