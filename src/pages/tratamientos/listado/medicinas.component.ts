/*
 * Draws the visible records of a list in one of two layouts, both driven by the same Ficha.
 * ListadoPaginadoComponent wraps either layout and is told which one is in use. A column added to
 * the Ficha therefore needs no change here.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Listado } from '@shared/listas/listado';
import { ListadoPaginadoComponent } from '@shared/listas/listado-paginado.component';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import type { Ficha } from './ficha.types';
import { TablaMedicinasComponent } from './tabla-medicinas.component';
import { TarjetaMedicinaComponent } from './tarjeta-medicina.component';

/** A list of medicines: a table, or cards on a phone. Both show the same page of the list. */
@Component({
  selector: 'medicinas-listado',
  template: `
    <listado-paginado icono="icon-mobile-pill" [listado]="listado()" [tarjeta]="isXS()">
      @if (isXS()) {
        @for (medicina of listado().visibles(); track medicina) {
          <li [medicina]="medicina" [ficha]="ficha()"></li>
        }
      } @else {
        <div class="tabla tabla--entera"><table medicinas class="table" [ficha]="ficha()" [registros]="listado().visibles()"></table></div>
      }
    </listado-paginado>
  `,
  imports: [ListadoPaginadoComponent, TablaMedicinasComponent, TarjetaMedicinaComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MedicinasComponent<T> {
  /**
   * Shares T with ficha, so the compiler checks that the description fits the records.
   */
  readonly listado = input.required<Listado<T>>();
  readonly ficha = input.required<Ficha<T>>();
  /**
   * Holds the service's function and not its present result: the template calls isXS() each time
   * it is checked, and so can swap the layouts while the page is open.
   */
  protected readonly isXS = inject(BreakpointService).isXS;
}
