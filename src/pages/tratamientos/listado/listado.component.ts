/*
 * Decides what a list shows by testing loading first, then failure, then whether there are
 * records. The parent supplies the markup of the rows as a template, which receives the records of
 * the current page as its implicit variable. The paginator writes the chosen page back into the
 * list's own pagina signal, and that selects the next slice.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, contentChild, input, TemplateRef } from '@angular/core';
import { PaginacionPipe } from '@shared/listas/listas.pipes';
import { PaginadorComponent } from '@shared/listas/paginador.component';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import type { Listado } from '../tratamientos.state';

/**
 * A list that is on its way, could not be had, is empty, or shows one page of its records:
 *
 *     <listado-hoja [listado]="state.estilosVida" [vacio]="…" [fallido]="…">
 *       <ng-template let-estilos>@for (estilo of estilos; …) { … }</ng-template>
 *     </listado-hoja>
 */
@Component({
  selector: 'listado-hoja',
  template: `
    @let registros = listado().registros();
    @if (listado().estado() === 'cargando') {
      <app-cargando />
    } @else if (listado().estado() === 'fallida') {
      <p class="aviso aviso--error" role="status">{{ fallido() }}</p>
    } @else if (registros.length) {
      <ng-container
        *ngTemplateOutlet="pagina(); context: { $implicit: registros | paginacion: (listado().pagina() - 1) * perPage : perPage }"
      ></ng-container>
      <paginador [total]="registros.length" [porPagina]="perPage" [(pagina)]="listado().pagina" />
    } @else {
      <p class="vacio icon-mobile-pill">{{ vacio() }}</p>
    }
  `,
  imports: [CargandoComponent, NgTemplateOutlet, PaginacionPipe, PaginadorComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListadoComponent {
  /**
   * The status is tested before the length, so a failed list without records shows the error and
   * not the message for an empty one.
   */
  readonly listado = input.required<Listado<unknown>>();
  readonly vacio = input.required<string>();
  readonly fallido = input.required<string>();
  /**
   * Reading this throws if the parent puts no ng-template inside the element.
   */
  protected readonly pagina = contentChild.required(TemplateRef);
  /**
   * Pages count from 1: for page 2, the pipe receives the start (2 - 1) * 9 = 9 and the size 9.
   * The paginator gets the same number, because its pages must match the slices.
   */
  protected readonly perPage = 9;
}
