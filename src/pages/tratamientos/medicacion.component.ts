/*
 * Hands its template the shared state and three column descriptions for the pharmacy's medicines.
 * It keeps no lists of its own, so the sections of the page cannot drift apart.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { PestanaDirective, PestanasComponent } from '@shared/pantalla/pestanas.component';
import { dispensacion, historial, pautas } from './columnas-medicinas';
import { BotonImprimirComponent } from './imprimir/boton-imprimir.component';
import { MedicinasComponent } from './listado/medicinas.component';
import { TratamientosState } from './tratamientos.state';

/** The medicines from the pharmacy: how to take them, when to collect them, and the earlier ones. */
@Component({
  selector: 'medicacion-actual',
  templateUrl: './medicacion.component.html',
  imports: [BotonImprimirComponent, MedicinasComponent, PestanaDirective, PestanasComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MedicacionComponent {
  protected readonly state = inject(TratamientosState);
  /**
   * TratamientosPrintComponent uses the same three objects, so a change to a column reaches the
   * paper too. There, pautas and dispensacion are two views of one list of prescriptions.
   */
  protected readonly fichas = { pautas, dispensacion, historial };
}
