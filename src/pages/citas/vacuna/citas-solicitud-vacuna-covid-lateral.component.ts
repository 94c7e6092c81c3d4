/*
 * Turns the current step and the options of a booking into what the step indicator draws. One
 * computed list of stages feeds both the titles and the numbers, so the two arrays have the same
 * length and order whichever stages drop out. The template then looks up the current step in those
 * numbers to get its position.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { translationMarker as t } from '@core/texts/translation-marker';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { PasosAsistenteComponent } from '@shared/pantalla/pasos-asistente.component';
import { Paso } from './vacuna.state';

/** The progress of a vaccine booking. A step keeps its number when another step is left out. */
@Component({
  selector: 'app-citas-solicitud-vacuna-covid-lateral',
  template: '<pasos-asistente [pasos]="titulos()" [numeros]="numeros()" [actual]="numeros().indexOf(pasoActual())" />',
  styles: ':host { display: contents; }',
  imports: [PasosAsistenteComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudVacunaCovidLateralComponent {
  /**
   * Has to be a step present in etapas, because indexOf in the template gives -1 for one that was
   * left out.
   */
  readonly pasoActual = input.required<Paso>();
  readonly dosDosis = input(true);
  readonly tiposVacunas = input<readonly string[] | null | undefined>([]);

  private readonly isXS = inject(BreakpointService).isXS;
  /**
   * With no vaccines to choose from and a single dose, the list is lugar, primeraDosis,
   * confirmacion, so confirmacion sits at position 2. With vaccines and two doses it has five
   * stages and confirmacion sits at position 4.
   */
  private readonly etapas = computed(() => [
    ...(this.tiposVacunas()?.length ? [{ paso: Paso.vacuna, largo: t('Selecciona la vacuna'), corto: t('Vacuna') }] : []),
    { paso: Paso.lugar, largo: t('Selecciona el lugar'), corto: t('Lugar') },
    ...(this.dosDosis()
      ? [
          { paso: Paso.primeraDosis, largo: t('Fecha de la 1ª dosis'), corto: t('1ª Fecha') },
          { paso: Paso.segundaDosis, largo: t('Fecha de la 2ª dosis'), corto: t('2ª Fecha') },
        ]
      : [{ paso: Paso.primeraDosis, largo: t('Selecciona la fecha'), corto: t('Fecha') }]),
    { paso: Paso.confirmacion, largo: t('Confirmación'), corto: t('Reserva') },
  ]);
  protected readonly numeros = computed(() => this.etapas().map(({ paso }) => paso));
  protected readonly titulos = computed(() => this.etapas().map(({ largo, corto }) => (this.isXS() ? corto : largo)));
}
