import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import type { Carga } from '../peticiones/carga';
import { DateTimeZonePipe } from '../fechas/fechas.pipes';
import { PaginadorComponent } from '../listas/paginador.component';
import { InformeDirective, type Informe } from './informe.directive';
import { CargandoComponent } from '../peticiones/cargando.component';

/** A report in a list, in words that can be shown as they are. */
export interface InformeListado extends Informe {
  nombre: string;
  fecha?: number | null;
  /** Stands after the date. */
  tipo?: string | null;
  /** One more fact: "Centro: …" */
  dato?: string | null;
}

/** What a list of reports says of itself. */
export interface TextosLista {
  titulo: string;
  vacia: string;
  fallida: string;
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
    <div class="lista__acciones">
      <button type="button" class="btn btn-outline-primary icon-doc-text" [attr.aria-describedby]="id" [informe]="informe">
        <span translate>Ver documento</span>
      </button>
    </div>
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
 * Reports that the health service holds, a card with its states:
 *
 *     <lista-informes [carga]="informes" [informes]="listados()" [textos]="textos" [porPagina]="5" />
 *
 * What the element holds stands above the reports, and only there.
 */
@Component({
  selector: 'lista-informes',
  template: `
    @if (carga().estado() === 'cargando' || informes().length) {
      <section class="tarjeta">
        <h2 class="tarjeta__titulo">{{ textos().titulo | translate }}</h2>
        @if (informes().length) {
          <ng-content />
          <ul class="lista">
            @for (informe of pagina(); track $index) {
              <li informe-listado [datos]="informe"></li>
            }
          </ul>
        } @else {
          <app-cargando />
        }
      </section>
      <paginador [total]="informes().length" [porPagina]="filas()" [(pagina)]="numero" />
    } @else if (carga().estado() === 'fallida') {
      <p class="aviso aviso--error" role="status">{{ textos().fallida | translate }}</p>
    } @else {
      <p class="vacio icon-doc-text">{{ textos().vacia | translate }}</p>
    }
  `,
  imports: [CargandoComponent, InformeListadoComponent, PaginadorComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListaInformesComponent {
  readonly carga = input.required<Carga<unknown>>();
  readonly informes = input.required<readonly InformeListado[]>();
  readonly textos = input.required<TextosLista>();
  /** Without it all of them stand on one page. */
  readonly porPagina = input<number>();

  protected readonly numero = signal(1);
  protected readonly filas = computed(() => this.porPagina() ?? this.informes().length);
  protected readonly pagina = computed(() => this.informes().slice((this.numero() - 1) * this.filas(), this.numero() * this.filas()));
}
