/*
 * Draws one row of the list of tests and reacts to its buttons. Whether the row is open is not
 * kept in the row: InformesState holds the list of open rows, the row derives its own state from
 * that list, and toggling rewrites it. Showing a report also goes through that state, with the
 * address taken from the reports service.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, type TemplateRef } from '@angular/core';
import { InformesService } from '@core/api/salud/informes.service';
import { ventanas } from '@core/dialogs/ventanas';
import { PermisosService } from '@core/session/permisos.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { AyudaEmergenteComponent } from '@shared/pantalla/ayuda-emergente.component';
import { FormatoNombrePipe } from '@shared/textos/textos.pipes';
import { estadoDe } from '@shared/documentos/estados-informe';
import { FichaComponent } from '@shared/documentos/ficha-informe.component';
import { InformesState } from '../informes.state';
import type { FilaPrueba } from './fila-prueba';

/** `<li fila-prueba [fila]="fila">`: a test, with its report or the reason why there is none yet, and the professional's remarks. */
@Component({
  selector: 'li[fila-prueba]',
  templateUrl: './prueba.component.html',
  styleUrl: './prueba.component.scss',
  imports: [AyudaEmergenteComponent, DateTimeZonePipe, FichaComponent, FormatoNombrePipe, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'lista__fila' },
})
export class PruebaComponent {
  readonly fila = input.required<FilaPrueba>();

  private readonly informesService = inject(InformesService);
  private readonly ventanas = ventanas();
  private readonly state = inject(InformesState);
  protected readonly tiene = inject(PermisosService).tiene;

  protected readonly estado = computed(() => estadoDe(this.fila().informe?.estadoInforme));
  protected readonly abierta = computed(() => this.state.abiertas().includes(this.fila()));

  protected alternar(): void {
    const fila = this.fila();
    // Rows are compared by identity, so an equal copy of a row counts as closed. A new array is
    // built because a signal that gets the same reference back notifies nobody. With [a, b] open,
    // toggling a leaves [b], and toggling it again gives [b, a].
    this.state.abiertas.update((abiertas) => (abiertas.includes(fila) ? abiertas.filter((otra) => otra !== fila) : [...abiertas, fila]));
  }

  protected showPdfInformePrueba(): void {
    // Needs a row with a report: without one, the destructuring throws.
    const { idInforme, titulo } = this.fila().informe!;
    this.state.showPdf(idInforme, this.informesService.getUrlInforme(idInforme), titulo);
  }

  protected showComentario(texto: TemplateRef<unknown>): void {
    void this.ventanas.avisar(texto, { title: t('Comentarios profesional'), boton: t('Cerrar') });
  }
}
