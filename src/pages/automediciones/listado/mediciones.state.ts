import { computed, DestroyRef, inject, Injectable, Injector, signal } from '@angular/core';
import { Router } from '@angular/router';
import { map, tap, type Subscription } from 'rxjs';
import { DgpsService } from '@core/api/mediciones/dgps.service';
import type { Dgp } from '@core/api/mediciones/tomas.records';
import { TomasService } from '@core/api/mediciones/tomas.service';
import { NotificacionesHoyModelService } from '@core/models/notificaciones-hoy-model.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { PermisosService } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { Carga, carga } from '@shared/peticiones/carga';
import { HelperTomasService } from '../helper-tomas.service';
import { MedirDeNuevoComponent } from '../medir-de-nuevo.component';
import { medido } from '../valores';
import { Historial, type TomaListada } from './historial';

const PENDIENTES = {
  titulo: t('Valores pendientes'),
  progreso: t('Guardando...'),
  fallo: t('No se pudieron modificar las mediciones pendientes. Vuelve a intentarlo'),
};

/**
 * What the page of a patient's measurements shows. The page provides it, and its parts `inject(MedicionesState)`.
 *
 *     definiciones    what the care team wants measured
 *     hoy             the values of today
 *     avisos          what the care team wrote today
 *     historial       earlier readings, a page at a time
 *     canEditToma     whether readings can be added and changed
 *
 * What the care team wants to have measured again comes first: it is asked for before anything is added or changed.
 */
@Injectable()
export class MedicionesState {
  private readonly destroyRef = inject(DestroyRef);
  private readonly dgpsService = inject(DgpsService);
  private readonly helperTomas = inject(HelperTomasService);
  private readonly injector = inject(Injector);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly notificacionesHoyModelService = inject(NotificacionesHoyModelService);
  private readonly permisosService = inject(PermisosService);
  private readonly router = inject(Router);
  private readonly tomasService = inject(TomasService);

  readonly falloDefiniciones = t('No se ha podido recuperar la información de las constantes que debes medir. Inténtalo más tarde.');
  readonly falloHoy = t('No se pudieron recuperar los valores de hoy. Inténtalo más tarde.');

  readonly hoy = new Carga(
    () => this.tomasService.getTomaPaciente().pipe(map((toma) => ({ ...toma, dgps: this.dgpsService.transformDgps(toma?.dgps ?? []) }))),
    () => this.modalDialogService.openDialog(this.falloHoy),
  );
  readonly definiciones = carga(
    () => this.helperTomas.getDatosDgps().pipe(tap(() => this.cargarHoy())),
    () => this.avisarYSalir(this.falloDefiniciones),
  );
  readonly avisos = carga(() => this.notificacionesHoyModelService.getNotificacionesHoy()).datos;
  readonly historial = new Historial();

  /** Null until the server has said what is to be measured again. */
  private readonly dgpsPendientes = signal<readonly Dgp[] | null>(null);
  /** Something may still wait for an answer. */
  private hayPendientes = true;
  private peticion?: Subscription;
  readonly canEditToma = computed(() => this.permisosService.tiene('monitorizacion_edit') && !!this.dgpsPendientes());

  constructor() {
    this.destroyRef.onDestroy(() => {
      this.hoy.cancelar();
      this.peticion?.unsubscribe();
    });
  }

  tomaNueva = () => this.abrir('toma-nueva');
  tomaAnterior = () => this.abrir('toma-anterior');
  editarToma = (toma: TomaListada) => this.abrir('toma-edicion', toma);
  verToma = (toma: TomaListada) => this.ir('toma-ver', toma);

  private abrir(ruta: string, toma?: TomaListada): void {
    if (this.hayPendientes) this.getDgpsPendientesPaciente();
    else this.ir(ruta, toma);
  }

  /** The reading goes in memory: an address would stay in the browser's history. */
  private ir(ruta: string, toma?: TomaListada): void {
    void this.router.navigate([`/monitorizacion/${ruta}`], { info: toma });
  }

  private cargarHoy(): void {
    this.getDgpsPendientesPaciente();
    this.hoy.cargar();
  }

  private getDgpsPendientesPaciente(): void {
    this.peticion?.unsubscribe();
    this.peticion = this.tomasService.getDgpsPendientesPaciente().subscribe({
      next: (dgps) => {
        this.hayPendientes = !!dgps?.length;
        this.dgpsPendientes.set(dgps ?? []);
        if (this.hayPendientes) this.pedirPendientes(dgps);
      },
      error: () => {
        this.hayPendientes = false;
        this.avisarYSalir(t('No se pudieron cargar las mediciones que tienes pendientes. Inténtalo más tarde.'));
      },
    });
  }

  private pedirPendientes(dgps: readonly Dgp[]): void {
    this.modalDialogService.openWindow(MedirDeNuevoComponent, {
      title: t('Mediciones pendientes'),
      inputs: {
        dgps: this.helperTomas.conMensajes(dgps.map((dgp, inx): Dgp => ({ ...dgp, inx, value: null }))),
        guardar: (valores: Dgp[]) => this.modificarDgpsPendientes(valores),
        salir: t('Salir'),
      },
      injector: this.injector,
      showCloseButton: false,
    });
  }

  private async modificarDgpsPendientes(dgps: Dgp[]): Promise<boolean> {
    const enviados = this.dgpsService.chequeaTipoToma(dgps.filter(({ value }) => medido(value)));
    const guardados = await this.helperTomas.guardar(this.tomasService.setDgpsPendientes(enviados), PENDIENTES, this.destroyRef);
    if (!guardados) return false;
    void this.seguir(Object.values(guardados.dgps));
    return true;
  }

  /** The care team's answer is read before the next question. */
  private async seguir(guardados: readonly Dgp[]): Promise<void> {
    if (this.destroyRef.destroyed) return;
    this.dgpsPendientes.set(null);
    this.hoy.cargar();
    this.historial.paginas.ir();
    await this.helperTomas.avisarAlarmas(guardados);
    if (!this.destroyRef.destroyed) this.getDgpsPendientesPaciente();
  }

  /** Without this the page is of no use. */
  private avisarYSalir(fallo: string): void {
    const onAction = () => (void this.router.navigateByUrl('/inicio'), true);
    this.modalDialogService.openDialog(fallo, '', '', [{ text: t('Aceptar'), buttonClass: 'btn btn-danger', onAction }]);
  }
}
