import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { map, tap, type Subscription } from 'rxjs';
import { DgpsService } from '@core/api/mediciones/dgps.service';
import type { Dgp } from '@core/api/mediciones/tomas.records';
import { TomasService } from '@core/api/mediciones/tomas.service';
import { HttpCacheService } from '@core/http/http-cache.service';
import { NotificacionesHoyModelService } from '@core/models/notificaciones-hoy-model.service';
import { RangosService } from '@shared/mediciones/rangos.service';
import { ventanas } from '@core/dialogs/ventanas';
import { PermisosService } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { Carga, carga } from '@shared/peticiones/carga';
import { avisarYSalir } from '@shared/peticiones/avisar-y-salir';
import { DefinicionesService } from '../definiciones.service';
import { EnvioTomas } from '../envio-tomas';
import { MedirDeNuevoComponent } from '../medir-de-nuevo.component';
import { Historial, type TomaListada } from './historial';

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
  private readonly definicionesService = inject(DefinicionesService);
  private readonly envio = new EnvioTomas();
  private readonly ventanas = ventanas();
  private readonly notificacionesHoyModelService = inject(NotificacionesHoyModelService);
  private readonly permisosService = inject(PermisosService);
  private readonly rangosService = inject(RangosService);
  private readonly router = inject(Router);
  private readonly tomasService = inject(TomasService);

  readonly falloDefiniciones = t('No se ha podido recuperar la información de las constantes que debes medir. Inténtalo más tarde.');
  readonly falloHoy = t('No se pudieron recuperar los valores de hoy. Inténtalo más tarde.');

  readonly hoy = new Carga(
    () => this.tomasService.getTomaPaciente().pipe(map((toma) => ({ ...toma, dgps: this.dgpsService.transformDgps(toma?.dgps) }))),
    () => this.ventanas.avisar(this.falloHoy),
  );
  readonly definiciones = carga(() => this.definicionesService.leer().pipe(tap(() => this.empezar())), avisarYSalir(this.falloDefiniciones));
  private readonly notificaciones = carga(() => this.notificacionesHoyModelService.getNotificacionesHoy());
  readonly avisos = this.notificaciones.datos;
  readonly historial = new Historial();

  /** Null until the server has said what is to be measured again. */
  private readonly dgpsPendientes = signal<readonly Dgp[] | null>(null);
  /** Something may still wait for an answer. */
  private hayPendientes = true;
  /** Their window is open. */
  private midiendo = false;
  readonly falloPendientes = t('No se pudieron cargar las mediciones que tienes pendientes. Inténtalo más tarde.');
  /** Why nothing can be added. */
  readonly sinPendientes = signal(false);
  private readonly avisarSinPendientes = avisarYSalir(this.falloPendientes);
  private peticion?: Subscription;
  /** Where the patient wants to go once nothing is to be measured again. */
  private seguir?: () => void;
  readonly canEditToma = computed(() => this.permisosService.tiene('monitorizacion_edit') && !!this.dgpsPendientes());

  constructor() {
    inject(HttpCacheService)
      .news$.pipe(takeUntilDestroyed())
      .subscribe(() => this.peticion && this.getDgpsPendientesPaciente(true));
    this.destroyRef.onDestroy(() => this.peticion?.unsubscribe());
  }

  tomaNueva = () => this.abrir('toma-nueva');
  tomaAnterior = () => this.abrir('toma-anterior');
  editarToma = (toma: TomaListada) => this.abrir('toma-edicion', toma);
  verToma = (toma: TomaListada) => this.ir('toma-ver', toma);

  private abrir(ruta: string, toma?: TomaListada): void {
    if (!this.hayPendientes) return this.ir(ruta, toma);
    const preguntado = !!this.seguir;
    this.seguir = () => this.ir(ruta, toma);
    // On a slow line one more press does not begin anew.
    if (!preguntado) this.getDgpsPendientesPaciente();
  }

  /** The reading goes in memory: an address would stay in the browser's history. */
  private ir(ruta: string, toma?: TomaListada): void {
    void this.router.navigate([`/monitorizacion/${ruta}`], { info: toma });
  }

  /** What is read by the definitions, once they are there. */
  private empezar(): void {
    if (this.peticion) return;
    this.getDgpsPendientesPaciente();
    this.hoy.cargar();
  }

  /** @param soloNuevas whoever has left the window with these values is not shown it again */
  private getDgpsPendientesPaciente(soloNuevas = false): void {
    this.peticion?.unsubscribe();
    const responder = () => {
      const seguir = this.seguir;
      this.seguir = undefined;
      return { seguir, detras: soloNuevas && !seguir };
    };
    this.peticion = this.tomasService.getDgpsPendientesPaciente().subscribe({
      next: (dgps) => {
        const { seguir, detras } = responder();
        this.hayPendientes = dgps.length > 0;
        const antes = this.dgpsPendientes();
        const mismas = ids(dgps) === ids(antes);
        // What is being typed stays; the save of it asks for the rest.
        const siguen = this.midiendo && antes?.every(({ id }) => dgps.some((dgp) => dgp.id === id));
        if (detras && (siguen || (mismas && antes))) return;
        // A save that ended late has settled what the open window still asks for.
        if (!mismas) {
          this.ventanas.cerrar(MedirDeNuevoComponent);
          this.midiendo = false;
        }
        this.dgpsPendientes.set(dgps);
        this.sinPendientes.set(false);
        if (this.hayPendientes) void this.pedirPendientes();
        else seguir?.();
      },
      error: () => {
        if (responder().detras && this.dgpsPendientes()) return;
        this.hayPendientes = false;
        this.sinPendientes.set(true);
        this.avisarSinPendientes();
      },
      // Also without a reply, where a central dialog has told why.
      complete: () => (this.seguir = undefined),
    });
  }

  /** The care team's answer is read before the next question. */
  private async pedirPendientes(): Promise<void> {
    if (!(await this.envio.esperarTurno())) return;
    const pendientes = this.dgpsPendientes();
    if (!pendientes?.length) return;
    const dgps = this.rangosService.setMensajes(pendientes.map((dgp, inx): Dgp => ({ ...dgp, inx, value: null })));
    this.midiendo = true;
    const guardados = await this.ventanas.abrir(MedirDeNuevoComponent, {
      title: t('Mediciones pendientes'),
      inputs: { dgps },
      showCloseButton: false,
    });
    // Without an answer another window has taken its place.
    if (guardados) this.midiendo = false;
    if (!guardados || guardados === 'salir') return;
    // Another measurement of the same value may be asked for.
    this.dgpsPendientes.set(null);
    await this.envio.avisarAlarmas(guardados);
  }
}

const ids = (dgps: readonly Dgp[] | null) => (dgps ?? []).map(({ id }) => id).join();
