import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslateDirective } from '@core/texts/translate';
import { DateTimeZonePipe } from '../fechas/fechas.pipes';
import type { Listado } from '../listas/listado';
import { ListadoPaginadoComponent } from '../listas/listado-paginado.component';
import { InformeDirective, type Informe } from './informe.directive';

/** A report in a list. Its texts are shown as they are. */
export interface InformeListado extends Pick<Informe, 'titulo'> {
  /** Null when the server names no document: then there is nothing to open. */
  direccion: string | null;
  nombre: string;
  fecha?: number | null;
  /** Shown after the date. */
  tipo?: string | null;
  /** One more fact: "Centro: …" */
  dato?: string | null;
}

/** One report: `<li informe-listado [datos]="informe"></li>` */
@Component({
  selector: 'li[informe-listado]',
  template: `
    @let informe = datos();
    <div class="lista__datos">
      @if (informe.fecha || informe.tipo) {
        <p class="lista__detalle">{{ informe.fecha | dateTimeZone }}{{ informe.tipo ? ' - ' + informe.tipo : '' }}</p>
      }
      <p class="lista__titulo" [id]="id">{{ informe.nombre }}</p>
      @if (informe.dato) {
        <p class="lista__detalle">{{ informe.dato }}</p>
      }
    </div>
    @if (informe.direccion; as direccion) {
      <div class="lista__acciones">
        <button
          type="button"
          class="btn btn-outline-primary icon-doc-text"
          [attr.aria-describedby]="id"
          [informe]="{ direccion, titulo: informe.titulo }"
        >
          <span translate>Ver documento</span>
        </button>
      </div>
    }
  `,
  imports: [DateTimeZonePipe, InformeDirective, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'lista__fila' },
})
export class InformeListadoComponent {
  private static ultimo = 0;
  readonly datos = input.required<InformeListado>();
  protected readonly id = `informe-${++InformeListadoComponent.ultimo}`;
}

/**
 * `<lista-informes [listado]="informes" />`: reports that the health service holds. The element's own content is above
 * them, and only there.
 */
@Component({
  selector: 'lista-informes',
  template: `
    <listado-paginado [listado]="listado()">
      <ng-content ngProjectAs="[encima]" />
      @for (informe of listado().visibles(); track $index) {
        <li informe-listado [datos]="informe"></li>
      }
    </listado-paginado>
  `,
  imports: [InformeListadoComponent, ListadoPaginadoComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListaInformesComponent<T extends InformeListado> {
  readonly listado = input.required<Listado<T>>();
}
