/*
 * Prints up to four tables below one head, all from inputs. The prescriptions feed two of them,
 * because pautas and dispensacion describe different columns of the same records; the history and
 * the advice feed one each. For example, 2 prescriptions, no history and 1 piece of advice give
 * three tables, with a page break after each of the first two.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { EstiloVida, MedicamentoHis, Prescripcion } from '@core/api/salud/tratamientos.records';
import { TranslatePipe } from '@core/texts/translate';
import { dispensacion, estilos, historial, pautas } from '../columnas-medicinas';
import { TablaMedicinasComponent } from '../listado/tabla-medicinas.component';
import { CabeceraImpresionComponent } from './cabecera-impresion.component';

/** The medication sheet on paper. Each table starts a new sheet, and a list without records has no table. */
@Component({
  selector: 'tratamientos-print',
  template: `
    <header impresion [centro]="centro()" [fallos]="fallos()"></header>
    @if (prescripciones().length) {
      <table medicinas papel [titulo]="'Cómo tomarlos' | translate" [ficha]="fichas.pautas" [registros]="prescripciones()"></table>
      <div class="saltopagina"></div>
      <table medicinas papel [titulo]="'Cuándo recogerlos' | translate" [ficha]="fichas.dispensacion" [registros]="prescripciones()"></table>
      <div class="saltopagina"></div>
    }
    @if (historicoMedicacion().length) {
      <table medicinas papel [titulo]="'Historial' | translate" [ficha]="fichas.historial" [registros]="historicoMedicacion()"></table>
      <div class="saltopagina"></div>
    }
    @if (estilosVida().length) {
      <table
        medicinas
        papel
        [titulo]="'Estilos de vida' | translate"
        [primera]="'Actividad' | translate"
        [ficha]="fichas.estilos"
        [registros]="estilosVida()"
      ></table>
    }
  `,
  imports: [CabeceraImpresionComponent, TablaMedicinasComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'apaisada' },
})
export class TratamientosPrintComponent {
  /**
   * Both tables receive this same array, so they hold the same records in the same order.
   */
  readonly prescripciones = input<readonly Prescripcion[]>([]);
  readonly historicoMedicacion = input<readonly MedicamentoHis[]>([]);
  /**
   * These records are not medicines, so the template also sets primera to give the first column
   * its own title.
   */
  readonly estilosVida = input<readonly EstiloVida[]>([]);
  readonly centro = input<string | null>();
  /**
   * Goes straight to the head. An empty list leaves no trace among the tables, so these sentences
   * are the only sign on paper that a list could not be read.
   */
  readonly fallos = input<readonly string[]>([]);
  protected readonly fichas = { pautas, dispensacion, historial, estilos };
}
