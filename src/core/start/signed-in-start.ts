import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { TipoAcceso, type DatosBasicosPaciente } from '../api/paciente/paciente.records';
import { AuthServiceJWT } from '../auth/auth-jwt.service';
import { OidcCodeFlowUtils } from '../auth/oidc-code-flow';
import { AppConstants } from '../config/app-constants';
import { EnvService } from '../config/env.service';
import { mostrarBanner } from '../config/host-page';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { primeraPagina } from '../routing/app-location-strategy';
import { AuthenticationService } from '../session/authentication.service';
import { Estancia } from '../session/estancia';
import { GlobalService } from '../session/global.service';
import { IdleService } from '../session/idle.service';
import { UnloadService } from '../session/unload.service';
import { I18nService } from '../texts/i18n.service';
import { translationMarker as t } from '../texts/translation-marker';
import { StartFailureService } from './start-failure.service';

/**
 * The ordinary way in. A phone opens its sign-in page; the web site comes back from the identity server, or goes on with
 * its stored token. After a verification both start anew with the token that they have.
 */
@Injectable({ providedIn: 'root' })
export class SignedInStart {
  private readonly router = inject(Router);
  private readonly envService = inject(EnvService);
  private readonly auth = inject(AuthenticationService);
  private readonly idle = inject(IdleService);
  private readonly jwt = inject(AuthServiceJWT);
  private readonly unload = inject(UnloadService);
  private readonly globalService = inject(GlobalService);
  private readonly i18nService = inject(I18nService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly failure = inject(StartFailureService);

  /** @param abrir what the patient came for, once it is known who they are */
  start(abrir: () => unknown = () => this.abrirPagina()): void {
    if (this.envService.isPhoneSide() && !this.auth.isReiniciando()) {
      // Not left to the page: a call that has started the app takes its place.
      this.auth.setInLogin(true);
      void this.router.navigate(['login']);
    } else if (this.globalService.globalData().olvidoPass) {
      this.auth.setReiniciar(false);
      void this.router.navigate(['verificacion']).then(() => mostrarBanner(false));
    } else {
      this.navigationInit(abrir);
    }
  }

  private navigationInit(abrir: () => unknown): void {
    const { code, state, error, repetido } = OidcCodeFlowUtils.takeReturn();
    // The patient comes back to a session, or finds one, that was left alone for too long or whose page was closed.
    const terminada = this.idle.leftAlone() || this.unload.estaCerrada();
    // Another tab's token may be another patient's: whoever comes back from the sign-in with nothing does not get it.
    const deOtro = (repetido || !!error) && this.jwt.isBorrowed();
    const valido = code ? OidcCodeFlowUtils.checkAuthState(state) : !deOtro && !terminada && !this.jwt.isAccessTokenExpired();
    // Whoever comes from the sign-in finds nobody else, also by loading the page again after it has come to nothing.
    if (code) this.jwt.logout();
    if (!valido) {
      // Asked again at once, an identity server in trouble would get no rest, and nobody would read why.
      if (error) return this.failure.showDialogError();
      if (!code) return this.auth.directLogout();
      // They have gone back to where they sign in, or keep its address: in silence, it would seem to refuse their password.
      return this.failure.showDialogError(OTRA_VEZ);
    }
    if (!code) this.jwt.startupTokenRefresh();
    // The reply may be slow, or none, and the notices after it may stand unread for any time.
    this.auth.vigilar();
    // The patient's record could be asked for earlier, while the script still arrives. It is not: the server begins a session with that
    // request, and nobody would end it if the app did not start.
    const tipoAcceso = this.envService.isPhoneApp() ? TipoAcceso.defaultApp : TipoAcceso.defaultWeb;
    this.globalService.getDatosPaciente(tipoAcceso, null, code).subscribe({
      next: (datos) => void this.checkDatosPaciente(datos, abrir),
      error: ({ status }: HttpErrorResponse) => {
        // The stored token had died without our knowing.
        if (!code && status === AppConstants.status.unauthorized) this.auth.directLogout();
        else this.failure.showDialogError();
      },
    });
  }

  private async checkDatosPaciente({ idioma, usuarioConcurrente }: DatosBasicosPaciente, abrir: () => unknown): Promise<void> {
    if (idioma) await this.i18nService.setLanguage(idioma);
    if (usuarioConcurrente === true) await this.globalService.showDialogUsuarioConcurrente();
    // Left alone on the way, it has ended.
    if (!this.auth.haAcabado()) await abrir();
  }

  private async abrirPagina(): Promise<void> {
    const actuaba = Estancia.eraDeRepresentado();
    await this.auth.entrar(primeraPagina());
    // Phones reload the tabs that they had put away, and nobody notices; nor does whoever opens a link in a new one.
    if (actuaba && this.auth.isLogged()) void this.modalDialogService.avisar(DE_VUELTA, { tipo: 'info' });
  }
}

const OTRA_VEZ = t('Por seguridad, tienes que identificarte otra vez. Guarda en favoritos la página de Velmora, no la de identificación.');
const DE_VUELTA = t(
  'Has vuelto a tu propio usuario al abrir o recargar la página. Para seguir con la persona a la que representas, accede de nuevo desde "Usuarios representados".',
);
