/*
 * Draws the lines that describe one appointment, using only its inputs. The first line takes its
 * text from nombreAtencion and its style class from the appointment's type. The professional's
 * line appears only when there is a name, and the centre's line adds the specialty when there is
 * one.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import { TranslatePipe } from '@core/texts/translate';
import { FormatoNombrePipe } from '../textos/textos.pipes';
import { nombreAtencion } from './atencion';

/** `<lineas-cita [cita]="cita" />`: the kind of care, the professional and the place of an appointment. */
@Component({
  selector: 'lineas-cita',
  template: `
    @let datos = cita();
    <p class="atencion atencion--{{ datos.tipo }}">
      {{ nombreAtencion(datos.tipo) | translate }}{{ conServicio() && datos.medPres ? ': ' + (datos.medPres | translate) : '' }}
    </p>
    @if (datos.nombreMedico) {
      <p class="lista__detalle">{{ datos.categoria | translate }}: {{ datos.nombreMedico }}</p>
    }
    <p class="lista__detalle">{{ datos.centro | formatoNombre }}{{ datos.descEsp ? ' - ' + (datos.descEsp | formatoNombre) : '' }}</p>
  `,
  styleUrl: './lineas-cita.component.scss',
  imports: [FormatoNombrePipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LineasCitaComponent {
  /**
   * Pass a new object to show new data: changing a property of the same object does not by itself
   * redraw an OnPush component.
   */
  readonly cita = input.required<Cita>();
  /** False hides the service or the procedure. */
  readonly conServicio = input(true);

  /**
   * A template reaches only the members of its class, so the imported function needs this field.
   */
  protected readonly nombreAtencion = nombreAtencion;
}
