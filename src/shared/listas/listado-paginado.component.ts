import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { CargandoComponent } from '../peticiones/cargando.component';
import type { Listado } from './listado';
import { PaginadorComponent } from './paginador.component';

/**
 * A list in pages. If the list is loading, is empty or could not be read, a message is shown instead:
 *
 *     <listado-paginado [listado]="volantes">
 *       @for (volante of volantes.visibles(); track volante) { <li class="lista__fila">…</li> }
 *     </listado-paginado>
 *
 * An element that belongs between the title and the rows gets the attribute `encima`.
 */
@Component({
  selector: 'listado-paginado',
  template: `
    @let lista = listado();
    @let textos = lista.textos();
    @if (lista.total()) {
      <paginador [listado]="lista">
        @if (tarjeta()) {
          <section class="tarjeta">
            @if (textos.titulo) {
              <h2 class="tarjeta__titulo">{{ textos.titulo | translate }}</h2>
            }
            <ng-content select="[encima]" />
            <ul class="lista">
              <ng-container [ngTemplateOutlet]="filas" />
            </ul>
          </section>
        } @else {
          <ng-container [ngTemplateOutlet]="filas" />
        }
      </paginador>
    }
    @if (lista.cargando() && textos.titulo) {
      <section class="tarjeta" role="status">
        <h2 class="tarjeta__titulo">{{ textos.titulo | translate }}</h2>
        <app-cargando role="none" />
      </section>
    } @else if (lista.cargando()) {
      <app-cargando />
    } @else if (lista.estado() === 'fallida') {
      <p class="aviso aviso--error" role="status">{{ textos.fallo | translate }}</p>
    } @else if (!lista.total()) {
      <p class="vacio" [class]="icono()">{{ textos.vacio | translate }}</p>
    }
    <ng-template #filas><ng-content /></ng-template>
  `,
  imports: [CargandoComponent, NgTemplateOutlet, PaginadorComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListadoPaginadoComponent {
  readonly listado = input.required<Listado<any>>();
  /** False when the rows have a frame of their own, as in a table. */
  readonly tarjeta = input(true);
  /** The icon above the sentence that says that the list is empty. */
  readonly icono = input('icon-doc-text');
}
