/*
 * Hands its template the shared state and the column descriptions for the two hospital lists. It
 * loads and stores no medicines itself, so what it shows changes only with the state.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { PestanaDirective, PestanasComponent } from '@shared/pantalla/pestanas.component';
import { historialHospital, hospital } from './columnas-medicinas';
import { BotonImprimirComponent } from './imprimir/boton-imprimir.component';
import { MedicinasComponent } from './listado/medicinas.component';
import { TratamientosState } from './tratamientos.state';

/** The medicines that the hospital dispenses now, and those that it dispensed earlier. */
@Component({
  selector: 'medicacion-hospital',
  templateUrl: './hospital.component.html',
  imports: [BotonImprimirComponent, MedicinasComponent, PestanaDirective, PestanasComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HospitalComponent {
  protected readonly state = inject(TratamientosState);
  /**
   * PrescripcionesAmbPrintComponent uses these same two objects, so a change to a column reaches
   * both the screen and the paper.
   */
  protected readonly fichas = { hospital, historialHospital };
}
