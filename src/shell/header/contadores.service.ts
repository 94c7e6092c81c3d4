import { computed, DestroyRef, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, filter, merge, mergeMap, skip, startWith, tap, timer, type Observable } from 'rxjs';
import { CitasModelService } from '@core/models/citas-model.service';
import { NotificacionesHoyModelService } from '@core/models/notificaciones-hoy-model.service';
import { TipoNotificacionBuzon } from '@core/api/notificaciones/notificaciones.records';
import { NotificacionesService } from '@core/api/notificaciones/notificaciones.service';
import { AppConstants } from '@core/config/app-constants';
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
  private readonly notificacionesHoyModelService = inject(NotificacionesHoyModelService);
  private readonly destroyRef = inject(DestroyRef);

  /** Unread notifications. */
  readonly nNotif = signal(0);
  /** Appointments to come; -1 until the first count. */
  readonly nCitas = signal(-1);

  private readonly puedeEmpezar = computed(() => {
    const { credencialAcceso, cambioPass, condiciones, olvidoPass } = this.globalService.globalData();
    return credencialAcceso > 0 && this.globalService.isCertCNC() && cambioPass !== 1 && condiciones !== 1 && !olvidoPass;
  });

  /** The patient has booked, cancelled or answered: the badge is to show again, with the new number. */
  private readonly citasCambiadas$ = toObservable(this.citasModelService.cambios).pipe(
    skip(1),
    tap(() => this.globalService.cambiar({ vistoBadgeCitas: false })),
  );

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
    this.cada(AppConstants.notifInterval, 'notificaciones_view', contar).subscribe((n) => this.setNotif(n));
  }

  private getCitasInterval(): void {
    // The lists tell the number themselves once the patient has looked at them.
    const contar = () =>
      this.nCitas() >= 0 && this.globalService.globalData().vistoBadgeCitas ? EMPTY : this.citasModelService.getNumeroCitasPaciente();
    this.cada(AppConstants.citasInterval, 'citas_view', contar, this.citasCambiadas$).subscribe((n) => this.nCitas.set(n));
  }

  /** A number now, at every interval and whenever something else wants it. */
  private cada(interval: number, permiso: string, contar: () => Observable<number>, ademas: Observable<unknown> = EMPTY): Observable<number> {
    return merge(timer(interval, interval), ademas).pipe(
      // Not a turn later: the request travels while the first page is being drawn.
      startWith(0),
      filter(() => this.permisosService.tiene(permiso)),
      mergeMap(() => contar().pipe(catchError(() => EMPTY))),
      takeUntilDestroyed(this.destroyRef),
    );
  }

  /** More than before is news: the badge shows again, and today's notifications are read anew. */
  private setNotif(n: number): void {
    if (n > this.nNotif()) {
      this.notificacionesHoyModelService.deleteNotificaciones();
      this.globalService.cambiar({ vistoBadgeNotif: false });
    }
    this.nNotif.set(n);
  }
}
