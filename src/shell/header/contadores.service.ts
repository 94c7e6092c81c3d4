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
 * The header's two counts, asked for again and again while that header lives. A request that brings no number, for
 * whatever reason, changes nothing that is shown.
 */
@Injectable()
export class ContadoresService {
  private readonly globalService = inject(GlobalService);
  private readonly permisosService = inject(PermisosService);
  private readonly citasModelService = inject(CitasModelService);
  private readonly notificacionesService = inject(NotificacionesService);
  private readonly memoria = inject(HttpCacheService);
  private readonly destroyRef = inject(DestroyRef);

  /** Unread notifications, and appointments to come; -1 until the first count. */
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
      this.globalService.cambiar({ vistoBadgeNotif: false });
      // The health service has written: whatever it is about may be on screen.
      if (antes >= 0) this.memoria.expire();
    });
  }

  private getCitasInterval(): void {
    const contar = () => this.citasModelService.getNumeroCitasPaciente();
    // The lists tell the number themselves once the patient has looked at them.
    const visto = () => this.nCitas() >= 0 && this.globalService.globalData().vistoBadgeCitas;
    this.cada(AppConstants.citasInterval, 'citas_view', contar, visto).subscribe((n) => {
      const antes = this.nCitas();
      this.nCitas.set(n);
      if (antes >= 0 && n !== antes) this.globalService.cambiar({ vistoBadgeCitas: false });
    });
  }

  /** A number now, at every interval unless it may rest, and whenever something of the patient's may have changed. */
  private cada(interval: number, permiso: string, contar: () => Observable<number>, descansa = () => false): Observable<number> {
    return merge(timer(interval, interval).pipe(filter(() => !descansa())), this.memoria.news$).pipe(
      // Not a turn later: the request travels while the first page is being drawn.
      startWith(null),
      filter(() => this.permisosService.tiene(permiso)),
      // What was on its way may be older than the change.
      switchMap(() => contar().pipe(catchError(() => EMPTY))),
      takeUntilDestroyed(this.destroyRef),
    );
  }
}
