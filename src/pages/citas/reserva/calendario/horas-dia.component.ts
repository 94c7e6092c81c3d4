import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { of, type Observable } from 'rxjs';
import type { Cita } from '@core/api/citas/cita';
import type { Hueco } from '@core/api/citas/citas-solicitud.records';
import { Ventana } from '@core/dialogs/dialog.types';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import type { Ventanas } from '@core/dialogs/ventanas';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { DateTimeZonePipe, FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { FormatoNombrePipe } from '@shared/textos/textos.pipes';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { NoPresencialComponent } from '../../informacion/no-presencial.component';

const FALLO = t('No se han podido obtener las horas disponibles para el día seleccionado. Inténtalo de nuevo más tarde.');

export interface DiaReserva {
  /** The instant at which the day begins in Madrid. */
  fecha: number;
  /** True when the agenda has free slots on this day. */
  libre: boolean;
  /** The patient's own appointments. */
  citas: readonly Cita[];
}

/** A day with the patient's own appointments, and the free hours to choose from. */
@Component({
  selector: 'horas-dia',
  templateUrl: './horas-dia.component.html',
  imports: [CargandoComponent, DateTimeZonePipe, FormatDatePipe, FormatoNombrePipe, NoPresencialComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HorasDiaComponent {
  readonly dia = input.required<DiaReserva>();
  /** Null for a day without free slots. */
  readonly horas = input.required<Observable<Hueco[]> | null>();
  /** The text for an appointment that is not in person, instead of the usual one. */
  readonly noPresencial = input<string>();
  /** The text when no free hour is left. */
  readonly sinHoras = input(t('Ya no quedan horas libres este día.'));

  readonly ventana = inject<Ventana<Hueco>>(Ventana);
  private readonly dePagina = inject(ModalDialogService).ofPage();
  protected readonly huecoPreSeleccionado = signal<Hueco | null>(null);
  protected readonly fallo = FALLO;
  protected readonly listadoHoras = carga(
    () => this.horas() ?? of([]),
    () => {
      this.ventana.cerrar();
      void this.dePagina.avisar(FALLO);
    },
    { sigue: () => false },
  );

  protected setHuecoReservado(event: Event): void {
    event.preventDefault();
    const hueco = this.huecoPreSeleccionado();
    if (hueco) this.ventana.cerrar(hueco);
  }
}

/** Opens the window of a day, and returns the hour that the patient accepts. */
export const abrirDia = (
  ventanas: Ventanas,
  inputs: { dia: DiaReserva; horas: Observable<Hueco[]> | null; noPresencial?: string; sinHoras?: string },
) => ventanas.abrir(HorasDiaComponent, { title: inputs.horas ? t('Horas disponibles') : t('Citas'), long: true, inputs });
