import { computed, DestroyRef, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, filter, merge, startWith, switchMap, timer, type Observable } from 'rxjs';
import { CitasModelService } from '@core/models/citas-model.service';
import { TipoNotificacionBuzon } from '@core/api/notificaciones/notificaciones.records';
import { NotificacionesService } from '@core/api/notificaciones/notificaciones.service';
import { AppConstants } from '@core/config/app-constants';
import { HttpCacheService } from '@core/http/http-cache.service';
import { GlobalService } from '@core/session/global.service';
import { PermisosService } from '@core/session/permisos.service';

/**
 * The two numbers in the header. They are read again at intervals while the header exists. A request that brings no number,
 * for whatever reason, leaves the old number on screen.
 */
@Injectable()
export class ContadoresService {
  private readonly globalService = inject(GlobalService);
  private readonly permisosService = inject(PermisosService);
  private readonly citasModelService = inject(CitasModelService);
  private readonly notificacionesService = inject(NotificacionesService);
  private readonly memory = inject(HttpCacheService);
  private readonly destroyRef = inject(DestroyRef);

  /** The number of unread notifications, and of upcoming appointments; -1 before the first reply. */
  readonly nNotif = signal(-1);
  readonly nCitas = signal(-1);

  private readonly puedeEmpezar = computed(() => {
    const { credencialAcceso, cambioPass, condiciones, olvidoPass } = this.globalService.globalData();
    return credencialAcceso > 0 && this.globalService.isCertCNC() && cambioPass !== 1 && condiciones !== 1 && !olvidoPass;
  });

  constructor() {
    const espera = effect(() => {
      if (!this.puedeEmpezar()) return;
      espera.destroy();
      untracked(() => {
        this.getNumNotif();
        this.getCitasInterval();
      });
    });
  }

  private getNumNotif(): void {
    const contar = () => this.notificacionesService.getNumeroNotificacionesPaciente(TipoNotificacionBuzon.Todas, 1);
    this.cada(AppConstants.notifInterval, 'notificaciones_view', contar).subscribe((n) => {
      const antes = this.nNotif();
      this.nNotif.set(n);
      if (n <= antes) return;
      this.globalService.update({ vistoBadgeNotif: false });
      // The health service has written to the patient: the data on screen may be old.
      if (antes >= 0) this.memory.expire();
    });
  }

  private getCitasInterval(): void {
    const contar = () => this.citasModelService.getNumeroCitasPaciente();
    // Once the patient has seen the appointments, no timer reads the number: the lists report it themselves.
    const visto = () => this.nCitas() >= 0 && this.globalService.globalData().vistoBadgeCitas;
    this.cada(AppConstants.citasInterval, 'citas_view', contar, visto).subscribe((n) => {
      const antes = this.nCitas();
      this.nCitas.set(n);
      if (antes >= 0 && n !== antes) this.globalService.update({ vistoBadgeCitas: false });
    });
  }

  /** Reads the number now, at every interval unless `descansa` is true, and whenever the patient's data may have changed. */
  private cada(interval: number, permiso: string, contar: () => Observable<number>, descansa = () => false): Observable<number> {
    return merge(timer(interval, interval).pipe(filter(() => !descansa())), this.memory.news$).pipe(
      // Starts at once, so that the request is under way while the first page is drawn.
      startWith(null),
      filter(() => this.permisosService.tiene(permiso)),
      // `switchMap` drops the running request: its number may be older than the change.
      switchMap(() => contar().pipe(catchError(() => EMPTY))),
      takeUntilDestroyed(this.destroyRef),
    );
  }
}
