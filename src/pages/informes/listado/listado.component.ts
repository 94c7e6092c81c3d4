import { ChangeDetectionStrategy, Component, input, type TemplateRef } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ventanas } from '@core/dialogs/ventanas';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import type { Listado } from '@shared/listas/listado';
import { ListadoPaginadoComponent } from '@shared/listas/listado-paginado.component';
import { FormatoNombrePipe } from '@shared/textos/textos.pipes';

/**
 * A list of reports under its filters, with the sentence that fits when it is empty or could not be read:
 *
 *     <listado-informes [listado]="state.especializada">
 *       @for (informe of state.especializada.visibles(); track $index) { <li class="lista__fila">…</li> }
 *     </listado-informes>
 */
@Component({
  selector: 'listado-informes',
  templateUrl: './listado.component.html',
  styleUrl: './listado.component.scss',
  imports: [CampoComponent, CampoControlDirective, FormatoNombrePipe, FormsModule, ListadoPaginadoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListadoComponent {
  readonly listado = input.required<Listado<any>>();
  /** Beside the filters. */
  readonly nota = input('');
  /** What there is to know about these reports, and the words on the button that opens it. */
  readonly informacion = input<TemplateRef<unknown>>();
  readonly tituloInformacion = input('');

  private readonly ventanas = ventanas();

  protected showInfoModal(informacion: TemplateRef<unknown>): void {
    void this.ventanas.avisar(informacion, { title: t('Atención'), boton: t('Cerrar'), showCloseButton: true });
  }
}
