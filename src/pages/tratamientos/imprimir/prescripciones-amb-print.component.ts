/*
 * Puts the head and at most one table on paper: the active prescriptions or the history. The open
 * tab chooses the table, which also needs at least one record; otherwise only the head remains,
 * with any sentences about failed lists. The table is the component that the screen uses, with
 * papel set, so that it takes its paper medium. All data comes in through inputs.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { HistorialDetallePrescripcionAmbulatoria, PrescripcionAmbulatoria } from '@core/api/salud/tratamientos.records';
import { TranslatePipe } from '@core/texts/translate';
import { historialHospital, hospital } from '../columnas-medicinas';
import { TablaMedicinasComponent } from '../listado/tabla-medicinas.component';
import { CabeceraImpresionComponent } from './cabecera-impresion.component';

/** The hospital's medication on paper: only the part that is open on the screen. */
@Component({
  selector: 'prescripciones-amb-print',
  template: `
    <header impresion [centro]="centro()" [fallos]="fallos()"></header>
    @if (currentTab() === 'tab-pres-amb' && prescripcionesAmb().length) {
      <table
        medicinas
        papel
        [titulo]="'Medicación hospitalaria (prescripciones activas)' | translate"
        [ficha]="fichas.hospital"
        [registros]="prescripcionesAmb()"
      ></table>
    }
    @if (currentTab() === 'tab-historial-amb' && historicoMedicacionAmb().length) {
      <table
        medicinas
        papel
        [titulo]="'Medicación hospitalaria (Historial)' | translate"
        [ficha]="fichas.historialHospital"
        [registros]="historicoMedicacionAmb()"
      ></table>
    }
  `,
  imports: [CabeceraImpresionComponent, TablaMedicinasComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'apaisada' },
})
export class PrescripcionesAmbPrintComponent {
  /**
   * The empty default lets the template read length even when the parent passes no list.
   */
  readonly prescripcionesAmb = input<readonly PrescripcionAmbulatoria[]>([]);
  readonly historicoMedicacionAmb = input<readonly HistorialDetallePrescripcionAmbulatoria[]>([]);
  readonly centro = input<string | null>();
  readonly fallos = input<readonly string[]>([]);
  /**
   * Must be exactly 'tab-pres-amb' or 'tab-historial-amb'. With 'tab-historial-amb' and 3 records
   * in the history, only the history is printed, even if there are active prescriptions. Any other
   * value, or undefined, prints no table.
   */
  readonly currentTab = input<string>();
  protected readonly fichas = { hospital, historialHospital };
}
