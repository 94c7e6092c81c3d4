import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, untracked, type TemplateRef } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ventanas } from '@core/dialogs/ventanas';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import type { Listado } from '@shared/listas/listado';
import { ListadoPaginadoComponent } from '@shared/listas/listado-paginado.component';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { FormatoNombrePipe } from '@shared/textos/textos.pipes';

/**
 * A list of reports below its filters. If the list is empty or could not be read, a sentence says so:
 *
 *     <informes-buscador [listado]="state.especializada">
 *       @for (informe of state.especializada.visibles(); track $index) { <li class="lista__fila">…</li> }
 *     </informes-buscador>
 */
@Component({
  selector: 'informes-buscador',
  templateUrl: './buscador.component.html',
  styleUrl: './buscador.component.scss',
  imports: [
    CampoComponent,
    CampoControlDirective,
    FormatoNombrePipe,
    FormsModule,
    ListadoPaginadoComponent,
    NgTemplateOutlet,
    TranslateDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BuscadorComponent<T> {
  readonly listado = input.required<Listado<T>>();
  /** A note above the filters. */
  readonly nota = input('');
  /** An explanation of these reports, and the text of the button that opens it. */
  readonly informacion = input<TemplateRef<unknown>>();
  readonly tituloInformacion = input('');

  private readonly ventanas = ventanas();
  /** On a phone the filters are closed at first. Otherwise they would push the reports out of view. */
  protected readonly isXS = inject(BreakpointService).isXS;
  /**
   * Opens the filters for a patient who returns to a filtered list, so that they see why it is short. After that, only the
   * patient opens and closes them.
   */
  protected readonly llegaFiltrado = computed(() => this.listado().filtros.some(({ elegida }) => untracked(elegida)));

  protected showInfoModal(informacion: TemplateRef<unknown>): void {
    void this.ventanas.avisar(informacion, { title: t('Atención'), boton: t('Cerrar'), showCloseButton: true });
  }
}
