import { HttpErrorResponse } from '@angular/common/http';
import { ApplicationRef, computed, inject, Injectable, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { filter, finalize, switchMap, tap } from 'rxjs';
import { PacienteService } from '../api/paciente/paciente.service';
import { AppConstants } from '../config/app-constants';
import { EnvService } from '../config/env.service';
import { mostrarBanner } from '../config/host-page';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { conLinea } from '../http/respuesta-perdida';
import { StorageService } from '../storage/storage.service';
import { translationMarker } from '../texts/translation-marker';
import { AuthServiceJWT } from '../auth/auth-jwt.service';
import { EncargoService } from '../auth/encargo.service';
import { esLlamada, esSala, SalaEnPantalla, type EnPantalla } from '../auth/sala-en-pantalla.service';
import { DeviceCacheService } from './device-cache.service';
import { Estancia } from './estancia';
import { GlobalService } from './global.service';
import { IdleService } from './idle.service';
import { OidcCodeFlowUtils } from '../auth/oidc-code-flow';
import { PkceUtils } from '../auth/pkce-utils';
import { OtherTabsService } from './other-tabs.service';
import { UnloadService } from './unload.service';

type Phase = 'starting' | 'login' | 'verifying' | 'restarting' | 'inside' | 'switching' | 'expired' | 'leaving';
const CON_PAGINA: readonly Phase[] = ['inside', 'login', 'verifying'];
const EN_CONSULTA: readonly EnPantalla[] = ['llamada', 'cita'];

/** Whether somebody is signed in, and every way in and out. Only the steps of this class change the session's phase. */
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
  private readonly encargo = inject(EncargoService);

  private readonly phase = signal<Phase>('starting');
  /** The signed-in pages may show. */
  readonly isLogged = computed(() => this.phase() === 'inside');
  /** A logout is under way: the shell shows nothing but that. */
  readonly isLoggingOut = computed(() => this.phase() === 'leaving');
  /** A phone on which nobody is signed in, or signing in. */
  readonly isInLogin = computed(() => this.phase() === 'login');
  /** Known to the server, but still to be verified. */
  readonly isPreLogged = computed(() => this.phase() === 'verifying');
  /** The router's page may be seen. A consultation outlasts the session behind it. */
  readonly conPagina = computed(() => CON_PAGINA.includes(this.phase()) || (EN_CONSULTA.includes(this.sala.quien()) && !this.isLoggingOut()));
  /** The session has ended, and its last page still stands there. */
  readonly haAcabado = computed(() => this.phase() === 'expired' || this.isLoggingOut());
  /** The web site does not know yet who comes. */
  readonly isStarting = computed(() => this.phase() === 'starting');
  /** The start runs once more, after a verification. */
  readonly isReiniciando = computed(() => this.phase() === 'restarting');
  readonly reiniciar$ = toObservable(this.isReiniciando).pipe(filter(Boolean));

  /** The session is over, and only the consultation before it still uses its token. */
  private acabaDetras = false;

  constructor() {
    this.jwt.refreshAction$.subscribe(() => this.refreshToken());
    this.otherTabs.logout$.subscribe(() => {
      if (this.isLoggingOut()) return;
      // The patient's own word, which ends a consultation too.
      this.encargo.olvidar();
      this.phase.set('leaving');
      this.logout({ expired: true });
    });
  }

  /** Signs in on the phone. The code chooses the server, which must not see a token that another one gave. */
  login(kelnu: string, password: string) {
    this.olvidar();
    this.envService.setKelnuLogin(kelnu);
    return this.pacienteService.login(kelnu, password).pipe(
      tap((reply) => {
        if (!reply?.token) throw new Error('A sign-in without a token');
        this.jwt.saveAccessToken(reply);
        // What still comes before the first page may be left unanswered.
        this.vigilar();
      }),
    );
  }

  /** The phone's sign-in page has the screen, or hands it over while it signs somebody in. */
  setInLogin(value: boolean): void {
    this.phase.set(value ? 'login' : 'starting');
    this.idleService.stop();
  }

  /** From here on the session ends when it is left alone, or its tab is closed. */
  vigilar(): void {
    this.idleService.watch();
    if (this.envService.isPhoneApp() || !this.envService.isProduction()) return;
    this.unloadService.configure();
    this.otherTabs.join();
  }

  /**
   * The one door: every way in passes it once the patient data are there, and so does a switch of person.
   * @param ruta the first page, for whoever has proved who they are and may do more than book
   */
  async entrar(ruta = '/inicio'): Promise<void> {
    // The session has ended meanwhile.
    if (this.isLoggingOut() || this.isInLogin()) return;
    const identidadPendiente = this.globalService.identidadPendiente();
    const { kelnu, limitarRepresentado } = this.globalService.globalData();
    this.encargo.entregar(kelnu, identidadPendiente || esLlamada(ruta));
    this.vigilar();
    if (identidadPendiente) {
      this.phase.set('verifying');
      return this.abrir('/verificacion');
    }
    this.phase.set('inside');
    Estancia.empezar(limitarRepresentado);
    // Who came for a consultation may wait for it as long as it takes, and the session ends behind it.
    if (esLlamada(ruta)) this.sala.despues(() => this.encargo.olvidar());
    await this.abrir(this.globalService.isCertCNC() ? ruta : '/citas/solicitud-cita');
    this.globalService.setPacienteFinishAndChecked();
  }

  /** A call has opened its room. Whatever is still under way when that is left covers the next page again, until it ends. */
  mostrarSala(): void {
    mostrarBanner(false);
    this.sala.despues(() => this.conPagina() || mostrarBanner(true));
  }

  /** A switch of person begins: header and page leave the screen until `entrar` ends it. */
  setRepresentacionInProgress(): void {
    if (this.isLogged()) this.phase.set('switching');
  }

  /** The identity is proved and the start is to run again; or that start has failed. */
  setReiniciar(value: boolean): void {
    if (value && !this.isLoggingOut()) this.phase.set('restarting');
    else if (this.isReiniciando()) this.phase.set('verifying');
  }

  /** The web site's session is dead, and the message that says so may stand unread for any time: the page leaves the screen. */
  caducar(): void {
    if (this.isLogged()) this.phase.set('expired');
    this.idleService.stop();
    this.olvidarPersona();
  }

  /**
   * Ends the session. The device forgets it at once, whatever the server will say.
   * @param expired it ends by itself: behind a consultation, without the phone's leaving screen, and without a complaint when the server fails
   * @param skipServer nobody is to be asked
   */
  logout({ expired = false, skipServer = false } = {}): void {
    if (expired && !this.isLoggingOut() && this.sala.quien() !== 'sesion') return this.acabarDetras(skipServer);
    const web = !this.envService.isPhoneApp();
    this.phase.set(!web && expired ? 'login' : 'leaving');
    this.idleService.stop();
    mostrarBanner(false);
    if (web) this.unloadService.setUnloadLogout();
    if (!expired) {
      this.otherTabs.announceLogout();
      this.encargo.olvidar();
    }
    this.appRef.tick();
    this.olvidarPersona();
    // A tab that is turned away at its start must not end the session of the one whose token it came with.
    if (skipServer || (expired && this.jwt.isBorrowed())) return this.leave();

    // The request leaves now, with the token: it waits for no renewal.
    this.jwt.refreshingSubject.next(false);
    this.pacienteService.logout().subscribe({
      next: () => this.leave(),
      error: ({ status }) => {
        if (!web || expired || status === 401) this.leave();
        else void this.avisarYSalir(translationMarker('No se ha podido cerrar correctamente la sesión. Cierra el navegador para salir.'));
      },
    });
    this.jwt.logout();
    // No leaving screen covers the page, so it cannot wait for the reply.
    if (this.isInLogin()) this.leave();
  }

  /**
   * A consultation has the screen. Nothing of the patient is within reach any more; but the room still tells the health service of
   * itself, down to the survey, and takes the token along when it is left. Whoever opens another tab meanwhile does not find it.
   */
  private acabarDetras(skipServer: boolean): void {
    this.phase.set(this.envService.isPhoneApp() ? 'login' : 'expired');
    this.idleService.stop();
    mostrarBanner(false);
    this.olvidarPersona();
    if (this.acabaDetras) return;
    this.jwt.withdraw();
    this.acabaDetras = true;
    this.sala.despues(() => {
      this.acabaDetras = false;
      this.logout({ expired: true, skipServer });
    });
  }

  /** The start of the web site found no valid sign-in: off to a new one. */
  directLogout(): void {
    if (this.envService.isPhoneSide()) {
      this.irAlLogin();
    } else if (PkceUtils.canDigest()) {
      this.logoutAndRedirect();
    } else {
      const aviso = translationMarker('La solicitud no es segura, debe ser de tipo https.');
      setTimeout(() => this.avisarYSalir(aviso));
    }
  }

  /** Off to the identity server. Without the browser's cryptography there is no address to go to. */
  logoutAndRedirect(): void {
    this.encargo.guardar();
    this.olvidar();
    // A device wakes before its network does: the browser's own error page would stay there.
    conLinea()
      .pipe(switchMap(() => OidcCodeFlowUtils.getZELKAUrl(this.envService)))
      .subscribe((address) => address && location.assign(address));
  }

  private async abrir(ruta: string): Promise<void> {
    // A consultation has the screen: whoever leaves it is led on by the guards of the next page.
    if (this.sala.quien() !== 'sesion' && !esSala(ruta)) return mostrarBanner(false);
    await this.router.navigateByUrl(ruta, { replaceUrl: true });
    mostrarBanner(false);
  }

  private leave(): void {
    if (!this.envService.isPhoneSide()) return this.logoutAndRedirect();
    this.olvidar();
    this.irAlLogin();
  }

  /** From the room, `PendientesGuard` leads there. */
  private irAlLogin(): void {
    if (this.isLoggingOut() || this.sala.quien() === 'sesion') void this.router.navigate(['login']);
  }

  /** A reply that is still under way brings neither data nor a token after this. */
  private olvidar(): void {
    StorageService.removeForeign();
    this.jwt.logout();
    this.olvidarPersona();
  }

  private olvidarPersona(): void {
    Estancia.terminar();
    this.deviceCacheService.deleteCachesAndCookies();
  }

  private async avisarYSalir(aviso: string): Promise<void> {
    // Who leaves in the middle of a consultation reads it there.
    if (await this.modalDialogService.openDialogNoClose(aviso).answer) this.logoutAndRedirect();
  }

  /**
   * The other requests wait for it, so that they leave with the new token; but not for a service that hangs, because the old one is still
   * good for a while.
   */
  private refreshToken(): void {
    this.jwt.refreshingSubject.next(true);
    const demasiado = setTimeout(() => this.jwt.refreshingSubject.next(false), AppConstants.httpConfig.shortTimeout);
    const renovacion = this.pacienteService.refresh().pipe(finalize(() => clearTimeout(demasiado)));
    renovacion.subscribe({
      next: (reply) => this.jwt.saveAccessToken(reply),
      error: (error) => {
        this.jwt.refreshingSubject.next(false);
        // A device wakes before its network does. What the server has not refused is asked for again.
        if (error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500) this.logout({ expired: true });
        else this.jwt.refreshAgain();
      },
      complete: () => this.jwt.refreshingSubject.next(false),
    });
  }
}
