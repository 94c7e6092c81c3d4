import { computed, DestroyRef, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { catchError, defaultIfEmpty, EMPTY, filter, merge, mergeMap, pairwise, timer, type Observable } from 'rxjs';
import { CitasModelService } from '@core/models/citas-model.service';
import { NotificacionesHoyModelService } from '@core/models/notificaciones-hoy-model.service';
import { TipoNotificacionBuzon } from '@core/api/notificaciones/notificaciones.records';
import { NotificacionesService } from '@core/api/notificaciones/notificaciones.service';
import { AppConstants, CredencialAcceso } from '@core/config/app-constants';
import { GlobalService } from '@core/session/global.service';
import { PermisosService } from '@core/session/permisos.service';

/**
 * The header's two counts, asked for again and again while that header lives. A request that brings no number, for
 * whatever reason, changes nothing that is shown.
 *
 * THE FIRST COUNT AND THE HOME PAGE. The home page begins its summary when `nCitasIniciales$` of CitasModelService holds
 * a number, and not before: the first count reads the two appointment lists, which the summary then finds in the cache.
 * - Every header of a patient who may come in gives that number once, soon after it appears: the count, or 0 when there
 *   is none to be had (a failure, a refusal, no permission). So the home page always begins, and the number itself
 *   decides nothing there: with `citas_view` it reads the lists even after a 0.
 * - After such a 0 the first real count is given too, and the summary may begin anew. Later counts are not given.
 * - While conditions of use or a new password are due, nothing is given; the moment they are settled, it is.
 * - `resetNCitas` takes the number back where somebody else appears: at a logout and after a successful switch.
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
  private primeraDada = false;

  private readonly puedeEmpezar = computed(() => {
    const { credencialAcceso, cambioPass, condiciones, olvidoPass } = this.globalService.globalData();
    return (
      credencialAcceso > 0 && credencialAcceso !== CredencialAcceso.kelnuFechaOEquivalente && cambioPass !== 1 && condiciones !== 1 && !olvidoPass
    );
  });

  /** The patient has booked, cancelled or answered: the badge is to show again, with the new number. */
  private readonly citasCambiadas$ = toObservable(
    computed(() => ({ visto: this.globalService.globalData().vistoBadgeCitas, reseteos: this.citasModelService.citasReseteadas() })),
  ).pipe(
    pairwise(),
    filter(([antes, ahora]) => ((antes.visto && !ahora.visto) || antes.reseteos !== ahora.reseteos) && this.puedeEmpezar()),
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
    this.cada(AppConstants.notifInterval, 'notificaciones_view', contar).subscribe((n) => n !== null && this.setNotif(n));
  }

  private getCitasInterval(): void {
    // The lists tell the number themselves once the patient has looked at them.
    const contar = () =>
      this.nCitas() >= 0 && this.globalService.globalData().vistoBadgeCitas ? EMPTY : this.citasModelService.getNumeroCitasPaciente();
    this.cada(AppConstants.citasInterval, 'citas_view', contar, this.citasCambiadas$).subscribe((n) => this.setCitas(n));
  }

  /** A number now, at every interval and whenever something else wants it; null where none came. */
  private cada(interval: number, permiso: string, contar: () => Observable<number>, ademas: Observable<unknown> = EMPTY): Observable<number | null> {
    return merge(timer(0, interval), ademas).pipe(
      mergeMap(() =>
        (this.permisosService.tiene(permiso) ? contar() : EMPTY).pipe(
          catchError(() => EMPTY),
          defaultIfEmpty(null),
        ),
      ),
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

  private setCitas(n: number | null): void {
    const esPrimera = this.nCitas() < 0 && (n !== null || !this.primeraDada);
    if (esPrimera) this.citasModelService.setCitasIniciales(n ?? 0);
    this.primeraDada = true;
    if (n !== null) this.nCitas.set(n);
  }
}
