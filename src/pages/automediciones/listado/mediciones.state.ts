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
 * The state of the page with a patient's measurements. The page provides it, and its parts `inject(MedicionesState)`.
 *
 *     definiciones    the kinds that the care team wants measured
 *     hoy             the values of today
 *     avisos          what the care team wrote today
 *     historial       earlier readings, a page at a time
 *     canEditToma     whether readings can be added and changed
 *
 * Values that the care team wants measured again come first: the patient must measure them before they add or change a
 * reading.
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

  /** The values to measure again; null until the server has answered. */
  private readonly dgpsPendientes = signal<readonly Dgp[] | null>(null);
  /** True while the server may still want a value measured again. */
  private hayPendientes = true;
  /** True while the window for these values is open. */
  private midiendo = false;
  readonly falloPendientes = t('No se pudieron cargar las mediciones que tienes pendientes. Inténtalo más tarde.');
  /** True when the pending values could not be read. The page then says why the patient can add nothing. */
  readonly sinPendientes = signal(false);
  private readonly avisarSinPendientes = avisarYSalir(this.falloPendientes);
  private peticion?: Subscription;
  /** Leads to the page that the patient wanted, once no value has to be measured again. */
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
    // On a slow network, a second press does not start the request again.
    if (!preguntado) this.getDgpsPendientesPaciente();
  }

  /** The reading travels in memory, because an address would stay in the browser's history. */
  private ir(ruta: string, toma?: TomaListada): void {
    void this.router.navigate([`/monitorizacion/${ruta}`], { info: toma });
  }

  /** Reads everything that needs the definitions first. */
  private empezar(): void {
    if (this.peticion) return;
    this.getDgpsPendientesPaciente();
    this.hoy.cargar();
  }

  /** @param soloNuevas does not open the window again with the same values: the patient has left it already */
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
        // The window stays open while the patient types in it. After its save, the page asks for the remaining values.
        const siguen = this.midiendo && antes?.every(({ id }) => dgps.some((dgp) => dgp.id === id));
        if (detras && (siguen || (mismas && antes))) return;
        // A late save has already settled the values in the open window, so that window closes.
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
      // Also for a request that ends without a reply: a central dialog has told the patient why.
      complete: () => (this.seguir = undefined),
    });
  }

  /** The patient reads the care team's answer before the next question. */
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
    // Without a result, another window has taken the place of this one.
    if (guardados) this.midiendo = false;
    if (!guardados || guardados === 'salir') return;
    // The server may want the same value measured once more.
    this.dgpsPendientes.set(null);
    await this.envio.avisarAlarmas(guardados);
  }
}

const ids = (dgps: readonly Dgp[] | null) => (dgps ?? []).map(({ id }) => id).join();
