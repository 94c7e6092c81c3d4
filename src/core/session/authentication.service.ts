import { HttpErrorResponse } from '@angular/common/http';
import { ApplicationRef, computed, inject, Injectable, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { filter, finalize, switchMap, tap } from 'rxjs';
import { PacienteService } from '../api/paciente/paciente.service';
import { AppConstants } from '../config/app-constants';
import { EnvService } from '../config/env.service';
import { showBanner } from '../config/host-page';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { whenOnline } from '../http/lost-reply';
import { StorageService } from '../storage/storage.service';
import { translationMarker } from '../texts/translation-marker';
import { AuthServiceJWT } from '../auth/auth-jwt.service';
import { OpeningLinkService } from '../auth/opening-link.service';
import { esLlamada, esSala, SalaEnPantalla, type EnPantalla } from '../auth/sala-en-pantalla.service';
import { DeviceCacheService } from './device-cache.service';
import { PersonStay } from './person-stay';
import { GlobalService } from './global.service';
import { IdleService } from './idle.service';
import { OidcCodeFlowUtils } from '../auth/oidc-code-flow';
import { PkceUtils } from '../auth/pkce-utils';
import { OtherTabsService } from './other-tabs.service';
import { UnloadService } from './unload.service';

type Phase = 'starting' | 'login' | 'verifying' | 'restarting' | 'inside' | 'switching' | 'expired' | 'leaving';
const WITH_PAGE: readonly Phase[] = ['inside', 'login', 'verifying'];
const IN_CONSULTATION: readonly EnPantalla[] = ['llamada', 'cita'];

/** Tells whether somebody is signed in, and handles every sign-in and sign-out. Only this class changes the session's phase. */
@Injectable({ providedIn: 'root' })
export class AuthenticationService {
  private readonly router = inject(Router);
  private readonly appRef = inject(ApplicationRef);
  private readonly pacienteService = inject(PacienteService);
  private readonly envService = inject(EnvService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly unloadService = inject(UnloadService);
  private readonly otherTabs = inject(OtherTabsService);
  private readonly deviceCacheService = inject(DeviceCacheService);
  private readonly globalService = inject(GlobalService);
  private readonly idleService = inject(IdleService);
  private readonly jwt = inject(AuthServiceJWT);
  private readonly sala = inject(SalaEnPantalla);
  private readonly openingLink = inject(OpeningLinkService);

  private readonly phase = signal<Phase>('starting');
  /** True when the pages of the signed-in patient may be shown. */
  readonly isLogged = computed(() => this.phase() === 'inside');
  /** True while a sign-out is in progress. The shell then shows nothing else. */
  readonly isLoggingOut = computed(() => this.phase() === 'leaving');
  /** True on a phone while nobody is signed in. */
  readonly isInLogin = computed(() => this.phase() === 'login');
  /** True when the server knows the patient, but their identity must still be confirmed. */
  readonly isPreLogged = computed(() => this.phase() === 'verifying');
  /** True when the router's page may be shown. A consultation may last longer than the session behind it. */
  readonly showsPage = computed(() => WITH_PAGE.includes(this.phase()) || (IN_CONSULTATION.includes(this.sala.quien()) && !this.isLoggingOut()));
  /** True when the session has ended, but its last page is still on the screen. */
  readonly hasEnded = computed(() => this.phase() === 'expired' || this.isLoggingOut());
  /** True while the web site does not know yet who the patient is. */
  readonly isStarting = computed(() => this.phase() === 'starting');
  /** True while the start runs again, after the identity was confirmed. */
  readonly isReiniciando = computed(() => this.phase() === 'restarting');
  readonly reiniciar$ = toObservable(this.isReiniciando).pipe(filter(Boolean));

  /** True when the session is over, and only the consultation before it still uses its token. */
  private endsBehind = false;

  constructor() {
    this.jwt.refreshAction$.subscribe(() => this.refreshToken());
    this.otherTabs.logout$.subscribe(() => {
      if (this.isLoggingOut()) return;
      // The patient has signed out themselves, which ends a consultation too.
      this.openingLink.forget();
      this.phase.set('leaving');
      this.logout({ expired: true });
    });
  }

  /** Signs in on the phone. The patient's code decides the server, which must not see the token of another server. */
  login(kelnu: string, password: string) {
    this.forget();
    this.envService.setKelnuLogin(kelnu);
    return this.pacienteService.login(kelnu, password).pipe(
      tap((reply) => {
        if (!reply?.token) throw new Error('A sign-in without a token');
        this.jwt.saveAccessToken(reply);
        // The patient may leave the messages before the first page unread, so inactivity is watched from here on.
        this.watchIdle();
      }),
    );
  }

  /** True when the phone's sign-in page is on the screen, false while it signs somebody in. */
  setInLogin(value: boolean): void {
    this.phase.set(value ? 'login' : 'starting');
    this.idleService.stop();
  }

  /** From now on, the session ends after inactivity, or when its tab is closed. */
  watchIdle(): void {
    this.idleService.watch();
    if (this.envService.isPhoneApp() || !this.envService.isProduction()) return;
    this.unloadService.configure();
    this.otherTabs.join();
  }

  /**
   * Completes every sign-in once the patient's data has arrived, and every change of person.
   * @param ruta the first page, for a patient whose identity is confirmed
   */
  async enter(ruta = this.globalService.soloCitas() ? '/citas/solicitud-cita' : '/inicio'): Promise<void> {
    // The session may have ended meanwhile.
    if (this.isLoggingOut() || this.isInLogin()) return;
    const identidadPendiente = this.globalService.identidadPendiente();
    const { kelnu, limitarRepresentado } = this.globalService.globalData();
    this.openingLink.handOver(kelnu, identidadPendiente || esLlamada(ruta));
    this.watchIdle();
    if (identidadPendiente) {
      this.phase.set('verifying');
      return this.openPage('/verificacion');
    }
    this.phase.set('inside');
    PersonStay.begin(limitarRepresentado);
    // A patient who was called to a consultation may wait for it for a long time, while the session ends behind it.
    if (esLlamada(ruta)) this.sala.despues(() => this.openingLink.forget());
    await this.openPage(ruta);
    this.globalService.setPacienteFinishAndChecked();
  }

  /**
   * A call has opened its room. When the patient leaves the room and the session still has work to do, the banner covers the
   * next page until that work ends.
   */
  showRoom(): void {
    showBanner(false);
    this.sala.despues(() => this.showsPage() || showBanner(true));
  }

  /** Begins a change of person. The header and the page disappear until `enter` ends the change. */
  setRepresentacionInProgress(): void {
    if (this.isLogged()) this.phase.set('switching');
  }

  /** True after the identity was confirmed, to run the start again. False when that start has failed. */
  setReiniciar(value: boolean): void {
    if (value && !this.isLoggingOut()) this.phase.set('restarting');
    else if (this.isReiniciando()) this.phase.set('verifying');
  }

  /** The web site's session is invalid. The page disappears, because the patient may leave the message about it unread for a long time. */
  expire(): void {
    if (this.isLogged()) this.phase.set('expired');
    this.idleService.stop();
    this.forgetPerson();
  }

  /**
   * Ends the session. The device deletes it at once, whatever the server replies.
   * @param expired true when the session ends by itself: behind a consultation, without the phone's sign-out screen, and
   * without a message when the server fails
   * @param skipServer true to send no request to the server
   */
  logout({ expired = false, skipServer = false } = {}): void {
    if (expired && !this.isLoggingOut() && this.sala.quien() !== 'sesion') return this.endBehind(skipServer);
    const web = !this.envService.isPhoneApp();
    this.phase.set(!web && expired ? 'login' : 'leaving');
    this.idleService.stop();
    showBanner(false);
    if (web) this.unloadService.setUnloadLogout();
    if (!expired) {
      this.otherTabs.announceLogout();
      this.openingLink.forget();
    }
    this.appRef.tick();
    this.forgetPerson();
    // A tab that cannot start must not end the session of the tab from which it has taken the token.
    if (skipServer || (expired && this.jwt.isBorrowed())) return this.leave();

    // The request is sent now, with the current token, and does not wait for a renewal.
    this.jwt.refreshingSubject.next(false);
    this.pacienteService.logout().subscribe({
      next: () => this.leave(),
      error: ({ status }) => {
        if (!web || expired || status === 401) this.leave();
        else void this.tellAndLeave(translationMarker('No se ha podido cerrar correctamente la sesión. Cierra el navegador para salir.'));
      },
    });
    this.jwt.logout();
    // Here no sign-out screen covers the page, so it cannot wait for the reply.
    if (this.isInLogin()) this.leave();
  }

  /**
   * Ends the session behind a consultation. The patient's data can no longer be opened. The room still needs the token for
   * its own requests, up to the survey, and deletes it when the patient leaves. Another tab that is opened meanwhile does not
   * get the token.
   */
  private endBehind(skipServer: boolean): void {
    this.phase.set(this.envService.isPhoneApp() ? 'login' : 'expired');
    this.idleService.stop();
    showBanner(false);
    this.forgetPerson();
    if (this.endsBehind) return;
    this.jwt.withdraw();
    this.endsBehind = true;
    this.sala.despues(() => {
      this.endsBehind = false;
      this.logout({ expired: true, skipServer });
    });
  }

  /** The start of the web site found no valid session, so a new sign-in begins. */
  directLogout(): void {
    if (this.envService.isPhoneSide()) {
      this.goToLogin();
    } else if (PkceUtils.canDigest()) {
      this.logoutAndRedirect();
    } else {
      const aviso = translationMarker('La solicitud no es segura, debe ser de tipo https.');
      setTimeout(() => this.tellAndLeave(aviso));
    }
  }

  /** Opens the identity server. Without the browser's cryptography there is no address for it. */
  logoutAndRedirect(): void {
    this.openingLink.store();
    this.forget();
    // A device wakes before its network does, and the patient would see the browser's own error page.
    whenOnline()
      .pipe(switchMap(() => OidcCodeFlowUtils.getZELKAUrl(this.envService)))
      .subscribe((address) => address && location.assign(address));
  }

  private async openPage(ruta: string): Promise<void> {
    // A consultation is on the screen. When the patient leaves it, the guards of the next page decide where to go.
    if (this.sala.quien() !== 'sesion' && !esSala(ruta)) return showBanner(false);
    await this.router.navigateByUrl(ruta, { replaceUrl: true });
    showBanner(false);
  }

  private leave(): void {
    if (!this.envService.isPhoneSide()) return this.logoutAndRedirect();
    this.forget();
    this.goToLogin();
  }

  /** From the room, `PendientesGuard` opens the sign-in page. */
  private goToLogin(): void {
    if (this.isLoggingOut() || this.sala.quien() === 'sesion') void this.router.navigate(['login']);
  }

  /** After this, a reply that is still on its way stores neither data nor a token. */
  private forget(): void {
    StorageService.removeForeign();
    this.jwt.logout();
    this.forgetPerson();
  }

  private forgetPerson(): void {
    PersonStay.end();
    this.deviceCacheService.deleteCachesAndCookies();
  }

  private async tellAndLeave(aviso: string): Promise<void> {
    // A patient who signs out during a consultation reads the message there.
    if (await this.modalDialogService.openDialogNoClose(aviso).answer) this.logoutAndRedirect();
  }

  /**
   * Other requests wait for the renewal, so that they are sent with the new token. They do not wait for a service that does
   * not answer, because the old token is still valid for a while.
   */
  private refreshToken(): void {
    this.jwt.refreshingSubject.next(true);
    const tooLong = setTimeout(() => this.jwt.refreshingSubject.next(false), AppConstants.httpConfig.shortTimeout);
    const renewal = this.pacienteService.refresh().pipe(finalize(() => clearTimeout(tooLong)));
    renewal.subscribe({
      next: (reply) => this.jwt.saveAccessToken(reply),
      error: (error) => {
        this.jwt.refreshingSubject.next(false);
        // A device wakes before its network does. The token is requested again unless the server has refused it.
        if (error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500) this.logout({ expired: true });
        else this.jwt.refreshAgain();
      },
      complete: () => this.jwt.refreshingSubject.next(false),
    });
  }
}
