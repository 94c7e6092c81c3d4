import { ApplicationRef, inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { Subject, tap } from 'rxjs';
import { PacienteService } from '../api/paciente/paciente.service';
import { EnvService } from '../config/env.service';
import { mostrarBanner } from '../config/host-page';
import { InAppBrowserPlugin } from '../plugins/in-app-browser.plugin';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { translationMarker } from '../texts/translation-marker';
import { AuthServiceJWT } from '../auth/auth-jwt.service';
import { DeviceCacheService } from './device-cache.service';
import { GlobalService } from './global.service';
import { IdleService } from './idle.service';
import { OidcCodeFlowUtils } from '../auth/oidc-code-flow';
import { PkceUtils } from '../auth/pkce-utils';
import { UnloadService } from './unload.service';

/** Whether somebody is signed in, and every way in and out. */
@Injectable({ providedIn: 'root' })
export class AuthenticationService {
  private readonly router = inject(Router);
  private readonly appRef = inject(ApplicationRef);
  private readonly pacienteService = inject(PacienteService);
  private readonly envService = inject(EnvService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly unloadService = inject(UnloadService);
  private readonly deviceCacheService = inject(DeviceCacheService);
  private readonly globalService = inject(GlobalService);
  private readonly idleService = inject(IdleService);
  private readonly jwt = inject(AuthServiceJWT);

  /** The signed-in pages may show. */
  readonly isLogged = signal(false);
  /** A logout is under way: the shell shows nothing but that. */
  readonly isLoggingOut = signal(false);
  /** The phone's sign-in page has the screen. */
  readonly isInLogin = signal(true);
  /** Known to the server, but still to be verified. */
  readonly isPreLogged = signal(false);
  /** The signed-in start runs once more, after a verification. */
  readonly isReiniciando = signal(false);
  readonly reiniciar$ = new Subject<void>();

  constructor() {
    this.jwt.refreshAction$.subscribe(() => this.refreshToken());
  }

  /** Signs in on the phone. */
  login(kelnu: string, password: string) {
    this.envService.setKelnuLogin(kelnu);
    return this.pacienteService.login(kelnu, password).pipe(tap((reply) => this.jwt.saveAccessToken(reply)));
  }

  /** The signed-in pages show, from this one on; from the home page on when this one cannot be fetched. */
  async entrar(ruta: string): Promise<void> {
    if (this.isLoggingOut()) return;
    this.isLogged.set(true);
    await this.router.navigateByUrl(ruta, { replaceUrl: true }).catch(() => this.router.navigateByUrl('/inicio', { replaceUrl: true }));
    mostrarBanner(false);
    this.setReiniciar(false);
    this.globalService.setPacienteFinishAndChecked();
  }

  setInLogin(value: boolean): void {
    this.isInLogin.set(value);
    if (value) this.setLogoutDone();
  }

  setLogoutDone(): void {
    this.isLoggingOut.set(false);
    this.isLogged.set(false);
  }

  setLogoutInProgress(): void {
    this.isLoggingOut.set(true);
    this.isLogged.set(false);
  }

  setReiniciar(value: boolean): void {
    this.isReiniciando.set(value);
    if (value) this.reiniciar$.next();
  }

  /**
   * Ends the session.
   * @param expired the session is dead already: no leaving screen on the phone, and no complaint when the server fails
   * @param skipServer nobody is to be asked
   */
  logout(expired = false, skipServer = false): void {
    const web = !this.envService.isPhoneApp();
    this.jwt.unscheduleRefresh();
    this.idleService.stop();
    mostrarBanner(false);
    this.modalDialogService.closeAll();
    if (web) this.unloadService.setUnloadLogout();
    if (web || !expired) this.setLogoutInProgress();
    else this.setInLogin(true);
    this.appRef.tick();

    if (skipServer) {
      this.leave();
    } else {
      this.pacienteService.logout().subscribe({
        next: () => this.leave(),
        error: ({ status }) => (web && !expired && status !== 401 ? this.avisarNoCerrada() : this.leave()),
      });
    }
  }

  /** The start of the web site found no valid sign-in: off to a new one. */
  directLogout(): void {
    if (this.envService.isPhoneSide()) {
      void this.router.navigate(['login']);
    } else if (PkceUtils.canDigest()) {
      this.logoutAndRedirect();
    } else {
      const aviso = translationMarker('La solicitud no es segura, debe ser de tipo https.');
      setTimeout(() => this.avisarYSalir(aviso));
    }
  }

  /** Off to the identity server. Without the browser's cryptography there is no address to go to. */
  logoutAndRedirect(): void {
    this.olvidar();
    OidcCodeFlowUtils.getZELKAUrl(this.envService).subscribe((address) => address && location.assign(address));
  }

  /** After a forgotten password the patient proves who they are, always on the web site. */
  goToOlvido(): void {
    if (this.envService.isPhoneApp()) InAppBrowserPlugin.open(this.envService.getOlvidoUrl());
    else void this.router.navigate(['verificacion/olvido']);
  }

  private leave(): void {
    if (!this.envService.isPhoneSide()) return this.logoutAndRedirect();
    this.olvidar();
    void this.router.navigate(['login']);
  }

  /** A reply that is still under way brings neither data nor a token after this. */
  private olvidar(): void {
    this.jwt.logout();
    this.deviceCacheService.deleteCachesAndCookies();
  }

  private avisarNoCerrada(): void {
    this.avisarYSalir(translationMarker('No se ha podido cerrar correctamente la sesión. Cierra el navegador para salir.'));
  }

  private avisarYSalir(aviso: string): void {
    const onAction = () => {
      this.logoutAndRedirect();
      return true;
    };
    this.modalDialogService.openDialog(aviso, '', 'danger', [{ text: translationMarker('Aceptar'), buttonClass: 'btn btn-danger', onAction }]);
  }

  /** The other requests wait until this has ended, however it ends; a new token is stored before they leave. */
  private refreshToken(): void {
    this.jwt.refreshingSubject.next(true);
    this.pacienteService.refresh().subscribe({
      next: (reply) => this.jwt.saveAccessToken(reply),
      error: () => {
        this.jwt.refreshingSubject.next(false);
        this.logout(true);
      },
      complete: () => this.jwt.refreshingSubject.next(false),
    });
  }
}
