import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import type { Listado } from '../tratamientos.state';
import type { Ficha } from './ficha';
import { ListadoComponent } from './listado.component';
import { TablaMedicinasComponent } from './tabla-medicinas.component';
import { TarjetaMedicinaComponent } from './tarjeta-medicina.component';

/** A list of medicines: a table, or cards on a phone. Both show the same page of it. */
@Component({
  selector: 'medicinas-listado',
  template: `
    <listado-hoja [listado]="listado()" [vacio]="vacio()" [fallido]="fallido()">
      <ng-template let-medicinas>
        @if (isXS()) {
          <div class="tarjeta">
            <ul class="lista">
              @for (medicina of medicinas; track medicina) {
                <li [medicina]="medicina" [ficha]="ficha()"></li>
              }
            </ul>
          </div>
        } @else {
          <div class="tabla"><table medicinas class="table" [ficha]="ficha()" [registros]="medicinas"></table></div>
        }
      </ng-template>
    </listado-hoja>
  `,
  imports: [ListadoComponent, TablaMedicinasComponent, TarjetaMedicinaComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MedicinasComponent<T> {
  readonly listado = input.required<Listado<T>>();
  readonly ficha = input.required<Ficha<T>>();
  readonly vacio = input.required<string>();
  readonly fallido = input.required<string>();
  protected readonly isXS = inject(BreakpointService).isXS;
}
