import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import type { Listado } from './listado';
import { PaginadorComponent } from './paginador.component';
import { CargandoComponent } from '../peticiones/cargando.component';

/**
 * A list in pages, or the sentence that fits when it is on its way, empty or could not be read:
 *
 *     <listado-paginado [listado]="volantes">
 *       @for (volante of volantes.visibles(); track volante) { <li class="lista__fila">…</li> }
 *     </listado-paginado>
 */
@Component({
  selector: 'listado-paginado',
  template: `
    @let lista = listado();
    @if (lista.cargando()) {
      <app-cargando
        ><p>{{ lista.textos.disponibles | translate }}</p></app-cargando
      >
    } @else if (lista.filas().length) {
      <section class="tarjeta">
        <h2 class="tarjeta__titulo">{{ lista.textos.disponibles | translate }}</h2>
        <ul class="lista">
          <ng-content />
        </ul>
      </section>
      <paginador [total]="lista.filas().length" [porPagina]="lista.perPage" [pagina]="lista.actual()" (paginaChange)="paginar($event)" />
    } @else if (lista.fallida()) {
      <p class="aviso aviso--error">{{ lista.textos.fallo | translate }}</p>
    } @else {
      <p class="vacio icon-doc-text">{{ lista.textos.vacio | translate }}</p>
    }
  `,
  styles: `
    @media print {
      paginador {
        display: none;
      }
    }
  `,
  imports: [CargandoComponent, PaginadorComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListadoPaginadoComponent {
  readonly listado = input.required<Listado<any, any>>();
  /** The patient has gone to another page of it. */
  readonly paginado = output();

  protected paginar(pagina: number): void {
    this.listado().pagina.set(pagina);
    this.paginado.emit();
  }
}
