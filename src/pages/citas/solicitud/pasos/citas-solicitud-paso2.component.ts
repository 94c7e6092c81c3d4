/*
 * Prepares the services of the chosen type for the template: groups and their services, both in
 * order of priority, and the cases that need a text of their own. Everything is computed from
 * `SolicitudState`, so another type changes it all at once. Ids are put in upper case before they
 * are compared.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import type { Servicio } from '@core/api/citas/citas-solicitud.records';
import { AppConstants } from '@core/config/app-constants';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { SolicitudState } from '../solicitud.state';
import { TelefonoComponent } from '@shared/enlaces/telefono.component';
import { porPrioridad } from '../tipos-servicio';

const { enfermedadNueva, enfermeriaHoy, medicoHoy, servicioCuras } = AppConstants.citas;

/** The service, in groups. The patient can get an appointment for today only by telephone. */
@Component({
  selector: 'app-citas-solicitud-paso2',
  templateUrl: './citas-solicitud-paso2.component.html',
  imports: [TelefonoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudPaso2Component {
  protected readonly state = inject(SolicitudState);
  /**
   * The spread makes a new group, so the sorted list does not replace `servicios` in the state's
   * own object.
   */
  protected readonly grupos = computed(() =>
    porPrioridad(this.state.tipoServicioSeleccionado()?.subServicios).map((grupo) => ({ ...grupo, servicios: porPrioridad(grupo.servicios) })),
  );
  /**
   * Undefined while no type is chosen.
   */
  private readonly idTipo = computed(() => this.state.tipoServicioSeleccionado()?.id.toUpperCase());
  protected readonly esEnfermedadNueva = computed(() => this.idTipo() === enfermedadNueva);
  protected readonly esCuras = computed(() => this.idTipo() === servicioCuras);
  protected readonly telefonoContacto = computed(() => this.state.infoCitaPrevia()?.centroSalud?.telefonoCitacion);

  protected esParaHoy = ({ id }: Servicio) => [medicoHoy, enfermeriaHoy].some((otro) => otro === id.toUpperCase());
}
