/*
 * Shows the patient's requests for help with the cost of medicines and tells whether a new one can
 * be made. One load brings both the requests and the code puedeTramitar. The computed values
 * derive the groups, the message and the state of the button from it, and the same code may grant
 * a permission on its way through. That permission outlasts a later load with another code, which
 * is why puedeSolicitar and hayTramite can differ.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { tap } from 'rxjs';
import { PuedeTramitar, type SolicitudCopago } from '@core/api/copago/copago.records';
import { CopagoService } from '@core/api/copago/copago.service';
import { PermisosService } from '@core/session/permisos.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { PdfDialogService } from '@shared/documentos/pdf-dialog.service';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { FilaSolicitudComponent } from './fila-solicitud.component';

/**
 * The value type includes undefined because the server's code is a plain number and may have no
 * message here.
 */
const SE_PUEDE: Readonly<Record<number, string | undefined>> = {
  [PuedeTramitar.puedeSolicitar]: t('Si quieres solicitar la ayuda para el pago de medicamentos puedes hacerlo aquí.'),
  [PuedeTramitar.noEsTitular]: t('No es posible realizar una solicitud debido a que no es el titular.'),
  [PuedeTramitar.solicitudYaEnviadaPeriodoActual]: t('Ya has enviado una solicitud para el periodo actual.'),
  [PuedeTramitar.plazoSolicitudesCerrado]: t('En estos momentos no está abierto el plazo para poder realizar la solicitud.'),
};

/** The first year of a period: 2025 for "2025-2026". */
const primerAnio = ({ periodo }: SolicitudCopago) => parseInt(periodo) || 0;

/** The patient's requests for help with the price of medicines, their results, and the link to a new request. */
@Component({
  selector: 'app-copago-list',
  templateUrl: './copago-list.component.html',
  imports: [CargandoComponent, RouterLink, FilaSolicitudComponent, TituloPaginaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CopagoListComponent {
  private readonly copagoService = inject(CopagoService);
  private readonly pdfDialogService = inject(PdfDialogService);
  private readonly permisosService = inject(PermisosService);

  /**
   * The tap runs before the response reaches carga, so the permission is already in place when the
   * data can be read.
   */
  protected readonly solicitudes = carga(() =>
    this.copagoService.getSolicitudes().pipe(tap(({ puedeTramitar }) => this.setPermPuedeSolicitar(puedeTramitar))),
  );
  /**
   * Each filter makes a new array, so the sort leaves the loaded list as it was. Current requests
   * keep the order of the server, and earlier ones go from newest to oldest: for "2023-2024" and
   * "2025-2026" the difference is 2, so 2025 comes first. A period that does not start with a
   * number counts as 0 and goes last. Groups without requests are dropped, so a patient with none
   * gets an empty array.
   */
  protected readonly grupos = computed(() => {
    const todas = this.solicitudes.datos()?.solicitudes ?? [];
    return [
      { titulo: t('Solicitudes actuales'), solicitudes: todas.filter(({ actual }) => actual) },
      { titulo: t('Solicitudes anteriores'), solicitudes: todas.filter(({ actual }) => !actual).sort((a, b) => primerAnio(b) - primerAnio(a)) },
    ].filter(({ solicitudes }) => solicitudes.length);
  });

  protected readonly puedeSolicitar = computed(() => this.solicitudes.datos()?.puedeTramitar === PuedeTramitar.puedeSolicitar);
  /**
   * Before the data arrive the lookup uses -1, which gives no message as long as no PuedeTramitar
   * value is -1.
   */
  protected readonly sePuede = computed(() => SE_PUEDE[this.solicitudes.datos()?.puedeTramitar ?? -1]);
  /** True once new requests have been open. The button then stays, and is disabled when they are closed. */
  protected readonly hayTramite = computed(() => this.solicitudes.estado() !== 'cargando' && this.permisosService.tiene('copago_edit'));

  protected showTriptico(): void {
    this.pdfDialogService.openPdfDialog(
      this.pdfDialogService.getRepositorioFicherosURL('copago'),
      t('Ayudas al pago de medicamentos'),
      t('Ha habido un problema al cargar el tríptico. Inténtalo más tarde.'),
    );
  }

  private setPermPuedeSolicitar(puedeTramitar: number): void {
    // Only adds the permission and never takes it away. The button in the template can therefore
    // stay visible after the period closes, while puedeSolicitar turns false.
    if (puedeTramitar === PuedeTramitar.puedeSolicitar) this.permisosService.anadir('copago_edit');
  }
}
