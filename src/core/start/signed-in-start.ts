import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { TipoAcceso, type DatosBasicosPaciente } from '../api/paciente/paciente.records';
import { AuthServiceJWT } from '../auth/auth-jwt.service';
import { OidcCodeFlowUtils } from '../auth/oidc-code-flow';
import { EnvService } from '../config/env.service';
import { mostrarBanner } from '../config/host-page';
import { paginaAntesDeRecargar } from '../routing/app-location-strategy';
import { AuthenticationService } from '../session/authentication.service';
import { GlobalService } from '../session/global.service';
import { I18nService } from '../texts/i18n.service';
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
  private readonly jwt = inject(AuthServiceJWT);
  private readonly globalService = inject(GlobalService);
  private readonly i18nService = inject(I18nService);
  private readonly failure = inject(StartFailureService);

  start(): void {
    if (this.envService.isPhoneSide() && !this.auth.isReiniciando()) {
      // Not left to the page: a call that has started the app takes its place.
      this.auth.setInLogin(true);
      void this.router.navigate(['login']);
    } else if (this.globalService.globalData().olvidoPass) {
      this.auth.setReiniciar(false);
      void this.router.navigate(['verificacion']).then(() => mostrarBanner(false));
    } else {
      this.navigationInit();
    }
  }

  private navigationInit(): void {
    const { code, state } = OidcCodeFlowUtils.takeReturn();
    if (!this.checkZELKA(code, state)) return;
    // The reply may be slow, or none, and the notices after it may stand unread for any time.
    this.auth.vigilar();
    const tipoAcceso = this.envService.isPhoneApp() ? TipoAcceso.defaultApp : TipoAcceso.defaultWeb;
    this.globalService
      .getDatosPaciente(tipoAcceso, null, code)
      .subscribe({ next: (datos) => void this.checkDatosPaciente(datos), error: () => this.failure.showDialogError() });
  }

  /** Whether the return from the identity server, or the stored token, is good enough to ask for patient data. */
  private checkZELKA(code: string | null, state: string | null): boolean {
    const valido = code ? OidcCodeFlowUtils.checkAuthState(state) : !this.jwt.isAccessTokenExpired();
    if (!valido) {
      mostrarBanner(false);
      this.auth.directLogout();
    } else if (!code) {
      this.jwt.startupTokenRefresh();
    }
    return valido;
  }

  private async checkDatosPaciente({ idioma, usuarioConcurrente }: DatosBasicosPaciente): Promise<void> {
    if (idioma) await this.i18nService.setLanguage(idioma);
    if (usuarioConcurrente === true) await this.globalService.showDialogUsuarioConcurrente();
    await this.auth.entrar(paginaAntesDeRecargar());
  }
}
