/*
 * Loads the kinds of centre and the centres together, joins them into groups for the template, and
 * opens a window with the map of one centre. The joined list is computed from the loaded data, so
 * it follows a new load without further calls. It stays empty until both answers are there.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { forkJoin } from 'rxjs';
import type { CentroSanitario } from '@core/api/paciente/centros-sanitarios.records';
import { CentrosSanitariosService } from '@core/api/paciente/centros-sanitarios.service';
import { ventanas } from '@core/dialogs/ventanas';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { avisarYSalir } from '@shared/peticiones/avisar-y-salir';
import { DatosCentroComponent } from './datos-centro.component';
import { VentanaCentroComponent } from './ventana-centro.component';

/**
 * Accepts null because the kind of a centre may be missing; without the fallback, the call would
 * throw and break the whole list.
 */
const minusculas = (texto: string | null) => (texto ?? '').toLowerCase();

/** The centres of the patient's health zone, grouped by kind. */
@Component({
  selector: 'app-usuario-centros-sanitarios',
  templateUrl: './usuario-centros-sanitarios.component.html',
  styleUrl: './usuario-centros-sanitarios.component.scss',
  imports: [CargandoComponent, DatosCentroComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UsuarioCentrosSanitariosComponent {
  private readonly centrosSanitariosService = inject(CentrosSanitariosService);
  private readonly ventanas = ventanas();
  protected readonly i18nService = inject(I18nService);

  /**
   * The two requests run side by side, and forkJoin gives one result when both have completed. If
   * either fails, the whole load fails, so kinds never appear without their centres.
   */
  protected readonly informacion = carga(
    () => forkJoin([this.centrosSanitariosService.getTiposCentrosSanitarios(), this.centrosSanitariosService.getCentrosSanitarios()]),
    avisarYSalir(t('No se ha podido recuperar la información de tus centros. Inténtalo más tarde.')),
  );

  /** The Spanish name of the kind connects kinds and centres, ignoring capital letters. */
  protected readonly tiposCentrosSanitarios = computed(() => {
    const [tipos, centros] = this.informacion.datos() ?? [[], []];
    // Kinds without a Spanish name must go first: two missing names compare as equal, so such a
    // kind would collect the centres that have no kind. With the name 'Hospital', a centre of kind
    // 'HOSPITAL' joins the group. Kinds left without centres are dropped. The sort works on the
    // new array from filter, so the loaded data keeps its order.
    return tipos
      .filter(({ mostrar, nombreES }) => mostrar && nombreES)
      .map((tipo) => ({ ...tipo, centros: centros.filter(({ tipoES }) => minusculas(tipoES) === minusculas(tipo.nombreES)) }))
      .filter(({ centros }) => centros.length)
      .sort((a, b) => a.orden - b.orden);
  });

  protected readonly minusculas = minusculas;
  protected nombreDe = ({ nombreES, nombreEU }: CentroSanitario) => this.i18nService.pick({ es: nombreES, eu: nombreEU });

  protected verMapa(centro: CentroSanitario): void {
    // The inputs must contain the centre, because the window declares it as required. The result
    // is ignored, since nothing here depends on how the window closes.
    void this.ventanas.avisar(VentanaCentroComponent, {
      title: this.nombreDe(centro),
      inputs: { centro },
      boton: t('Cerrar'),
      showCloseButton: true,
    });
  }
}
