import { DestroyRef, inject, type WritableSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, defaultIfEmpty, filter, forkJoin, map, of, switchMap, tap, type Observable } from 'rxjs';
import type { Cita } from '@core/api/citas/cita';
import { ModalidadCita } from '@core/api/citas/citas.records';
import { HttpCacheService } from '@core/http/http-cache.service';
import { CitasModelService } from '@core/models/citas-model.service';
import { VacunasService } from '@core/api/salud/vacunas.service';
import { PermisosService } from '@core/session/permisos.service';
import { madridMidnight, madridOffset } from '@core/texts/madrid';
import { ResumenService } from '../portada/resumen.service';

const DIAS_CITAS = 3;
const DIAS_VACUNAS = 30;

const DIA = 86_400_000;

/** True when the instant is between now and the same hour, on Madrid's clock, `dias` days later. */
export function isProximosDias(instante: number | null | undefined, dias: number, ahora = Date.now()): boolean {
  const limite = ahora + dias * DIA + madridOffset(ahora) - madridOffset(ahora + dias * DIA);
  return !!instante && instante > ahora && instante < limite;
}

/** Today's last video consultation that the patient can join and that has not begun. */
export function videoconsultaDeHoy(citas: readonly Cita[], ahora = Date.now()): Cita | undefined {
  const espera = ({ idCitaVideollamada, modalidad, videollamadaActiva, fecha }: Cita) =>
    idCitaVideollamada && modalidad === ModalidadCita.videoconsulta && videollamadaActiva && fecha > ahora && madridMidnight(fecha) <= ahora;
  return citas.filter(espera).reduce<Cita | undefined>((ultima, cita) => (ultima && ultima.fecha >= cita.fecha ? ultima : cita), undefined);
}

/** Reads what the next days bring, for one visit to the home page. */
export class ProximosDiasService {
  private readonly memory = inject(HttpCacheService);
  private readonly citasModelService = inject(CitasModelService);
  private readonly vacunasService = inject(VacunasService);
  private readonly permisosService = inject(PermisosService);
  private readonly resumen = inject(ResumenService);
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    this.memory.news$
      .pipe(
        // Nothing is read before the checks have ended.
        filter(() => this.resumen.avisoInicio()),
        switchMap(() => this.checkPendienteHoy()),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  /** Returns all appointments of both kinds of care. */
  checkPendienteHoy(): Observable<Cita[]> {
    this.resumen.avisoInicio.set(true);
    return this.leer().pipe(
      tap((listas) => this.resumen.estado.set(listas.every(Boolean) ? 'completa' : 'fallida')),
      map(([vantea, hci]) => [...(vantea ?? []), ...(hci ?? [])]),
      takeUntilDestroyed(this.destroyRef),
    );
  }

  /** Each list shows as soon as it has arrived. */
  private leer() {
    const { citasVantea, citasHCI, vacunas } = this.resumen;
    const proxima = ({ fecha }: Cita) => isProximosDias(fecha, DIAS_CITAS);
    const previstas = () => this.vacunasService.getVacunas().pipe(map(({ vacunasPrevistas }) => vacunasPrevistas));
    return forkJoin([
      this.lista('citas_view', () => this.citasModelService.getCitasVantea(), citasVantea, proxima),
      this.lista('citas_view', () => this.citasModelService.getCitasHCI(), citasHCI, proxima),
      this.lista('vacunas_view', previstas, vacunas, ({ fechaPrevista }) => isProximosDias(fechaPrevista, DIAS_VACUNAS)),
    ]);
  }

  /** Reads a whole list, and shows only its next entries. Null when the list could not be read. */
  private lista<T>(permiso: string, pedir: () => Observable<T[]>, destino: WritableSignal<T[]>, toca: (item: T) => boolean): Observable<T[] | null> {
    if (!this.permisosService.tiene(permiso)) return of([]);
    const mostrar = (lista: T[]) => destino.set(lista.filter(toca));
    const conocida = this.memory.recall(pedir);
    if (conocida) mostrar(conocida);
    return pedir().pipe(
      tap(mostrar),
      catchError(() => of(null)),
      defaultIfEmpty(null),
    );
  }
}
