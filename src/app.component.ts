import { ChangeDetectionStrategy, Component, effect, inject, Injector, type OnInit } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { NavigationEnd, Router } from '@angular/router';
import { concatMap, filter } from 'rxjs';
import { ResultadoVerificacionTarjeta, TipoAcceso, type DatosBasicosPaciente } from '@core/api/paciente/paciente.records';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { AppConstants, CredencialAcceso, NivelAcceso } from '@core/config/app-constants';
import { EnvService } from '@core/config/env.service';
import { mostrarBanner } from '@core/config/host-page';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { rutaGuardada } from '@core/routing/app-location-strategy';
import { AuthServiceJWT } from '@core/auth/auth-jwt.service';
import { AuthenticationService } from '@core/session/authentication.service';
import { GlobalService } from '@core/session/global.service';
import { InactividadService } from '@core/session/inactividad.service';
import { OidcCodeFlowUtils } from '@core/auth/oidc-code-flow';
import { PermisosService } from '@core/session/permisos.service';
import { UnloadService } from '@core/session/unload.service';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker } from '@core/texts/translation-marker';
import { rutasPrivadas, rutasPublicas } from './app.routes';

const VIDEOCONSULTA = '?accion=videoconsulta&';

/** The frame of every page, and the choice of the way in: public site, video consultation, or signing in. */
@Component({
  selector: 'app-root',
  templateUrl: './app.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
  standalone: false,
})
export class AppComponent implements OnInit {
  protected readonly envService = inject(EnvService);
  private readonly router = inject(Router);
  private readonly titleService = inject(Title);
  private readonly i18nService = inject(I18nService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly globalService = inject(GlobalService);
  private readonly permisosService = inject(PermisosService);
  private readonly pacienteService = inject(PacienteService);
  private readonly unloadService = inject(UnloadService);
  private readonly injector = inject(Injector);
  private readonly inactividadService = inject(InactividadService);
  private readonly jwt = inject(AuthServiceJWT);

  constructor() {
    effect(() => this.changePageTitle());
  }

  ngOnInit(): void {
    this.addDayNames();
    this.router.events.pipe(filter((event) => event instanceof NavigationEnd)).subscribe(() => {
      this.changePageTitle();
      scrollTo(0, 0);
    });
    this.authenticationService.reiniciar$.subscribe(() => this.initAuthenticated());
    if (this.envService.isPhoneApp()) {
      void this.startOnDevice();
    } else {
      addEventListener('offline', () => this.volverAlInicio());
      this.start();
    }
  }

  /** What only a phone has is fetched only there. */
  private async startOnDevice(): Promise<void> {
    const { DeviceService } = await import('@core/device/device.service');
    const deviceService = this.injector.get(DeviceService);
    deviceService.ready$.subscribe(() => this.start());
    deviceService.init();
  }

  /** Without a network the home page still shows what it knows. A call goes on: it may find its way back. */
  private volverAlInicio(): void {
    if (this.authenticationService.isLogged() && !this.globalService.globalData().videollamada) void this.router.navigate(['inicio']);
  }

  private start(): void {
    const soloVideo = this.envService.getENV() === 'phoneapp-qxvideo';
    if (this.envService.isAppPublic()) {
      this.router.resetConfig(rutasPublicas);
      this.router.initialNavigation();
      mostrarBanner(false);
      return;
    }
    // A page that the browser kept and brings back belongs to a session that has ended.
    addEventListener('pageshow', ({ persisted }) => persisted && location.reload());
    this.router.resetConfig(rutasPrivadas);
    this.router.setUpLocationChangeListener();
    if (soloVideo || location.search.startsWith(VIDEOCONSULTA)) this.goToVideoconsulta();
    else this.initAuthenticated();
  }

  private initAuthenticated(): void {
    const reiniciando = this.authenticationService.isReiniciando();
    if (this.envService.isPhoneSide() && !reiniciando) {
      void this.router.navigate(['login']);
      setTimeout(() => this.getTraduccionesBackend(), 5_000);
      return;
    }
    this.inactividadService.start();
    if (this.globalService.globalData().olvidoPass) {
      void this.router.navigate(['verificacion']).then(() => mostrarBanner(false));
      return;
    }
    const code = reiniciando ? null : new URLSearchParams(location.search).get('code');
    if (!this.checkZELKA(code)) return;
    this.authenticationService.setInLogin(false);
    this.unloadService.configure();
    this.getTraduccionesBackend();
    const tipoAcceso = this.envService.isPhoneApp() ? TipoAcceso.defaultApp : TipoAcceso.defaultWeb;
    this.globalService
      .getDatosPaciente(tipoAcceso, null, code)
      .pipe(concatMap((datos) => this.prepararPara(datos)))
      .subscribe({ next: (datos) => this.checkDatosPaciente(datos), error: () => this.showDialogError() });
  }

  /** Whether the return from the identity server, or the stored token, is good enough to ask for patient data. */
  private checkZELKA(code: string | null): boolean {
    const valido = code ? OidcCodeFlowUtils.checkAuthState() : !this.jwt.isAccessTokenExpired();
    if (!valido) {
      mostrarBanner(false);
      this.authenticationService.directLogout();
    } else if (!code) {
      this.jwt.startupTokenRefresh();
    }
    return valido;
  }

  /** The patient's own language, and the notice that somebody else may be using the account. */
  private async prepararPara(datos: DatosBasicosPaciente): Promise<DatosBasicosPaciente> {
    if (datos.idioma) await this.i18nService.setLanguage(datos.idioma);
    if (datos.usuarioConcurrente === true) await this.globalService.showDialogUsuarioConcurrente();
    return datos;
  }

  private checkDatosPaciente({ verificacionUsuarioEstado, credencialAcceso }: DatosBasicosPaciente): void {
    const { FechaNac, Nif } = ResultadoVerificacionTarjeta;
    if (verificacionUsuarioEstado === FechaNac || verificacionUsuarioEstado === Nif) {
      this.authenticationService.isPreLogged.set(true);
      this.authenticationService.setReiniciar(false);
      void this.router.navigate(['verificacion'], { replaceUrl: true }).then(() => mostrarBanner(false));
    } else if (credencialAcceso === CredencialAcceso.kelnuFechaOEquivalente) {
      void this.authenticationService.entrar('citas/solicitud-cita');
    } else {
      void this.authenticationService.entrar(this.paginaAntesDeRecargar() || '/inicio');
    }
  }

  /** A reload keeps the page, unless the patient owes the home page an answer. */
  private paginaAntesDeRecargar(): string {
    const { condiciones, cambioPass } = this.globalService.globalData();
    const ruta = rutaGuardada();
    return condiciones === 1 || cambioPass === 1 || /^\/(login|verificacion|videoconsulta)/.test(ruta) ? '' : ruta;
  }

  /** Straight into a consultation: from the video app, or from the link of a notice. */
  private goToVideoconsulta(): void {
    const parametros = getParamObjectVideoConsulta(location.search);
    if (this.envService.isPhoneApp()) return this.navigateVideoconsulta(parametros);
    this.authenticationService.setInLogin(false);
    this.jwt.startupTokenRefresh();
    this.getTraduccionesBackend();
    this.globalService.getDatosPaciente(TipoAcceso.defaultWeb).subscribe({
      next: ({ credencialAcceso, nivelAcceso }) => {
        if (credencialAcceso === CredencialAcceso.kelnuFechaOEquivalente) {
          this.showDialogError(
            nivelAcceso === NivelAcceso.citacion
              ? translationMarker('No se permite acceder a una videoconsulta con el nivel de acceso configurado a tu usuario.')
              : translationMarker(
                  'No se permite acceder a una videoconsulta con la credencial KELNU + Fecha de nacimiento. Inicia sesión de nuevo con otra credencial.',
                ),
          );
        } else if (!this.permisosService.tiene('videoconsultas_view')) {
          this.showDialogError(translationMarker('En estos momentos no se permite acceder a la videoconsulta desde un navegador Web.'));
        } else {
          this.navigateVideoconsulta(parametros);
        }
      },
      error: () => this.showDialogError(),
    });
  }

  private navigateVideoconsulta(parametros: Record<string, string>): void {
    const origen = this.envService.isPhoneApp() ? 2 : 3;
    this.globalService.cambiar({ videollamada: true });
    void this.authenticationService.entrar(this.router.serializeUrl(this.router.createUrlTree(['videoconsulta', { ...parametros, origen }])));
  }

  private showDialogError(message = translationMarker('No se ha podido iniciar la aplicación. Inténtalo más tarde.')): void {
    const onAction = () => {
      this.authenticationService.logout(true, true);
      return true;
    };
    this.authenticationService.setReiniciar(false);
    mostrarBanner(false);
    this.modalDialogService.openDialog(message, '', '', [{ text: translationMarker('Aceptar'), buttonClass: 'btn btn-danger', onAction }]);
  }

  /** A page without a title leaves the one before it. */
  private changePageTitle(): void {
    let route = this.router.routerState.snapshot.root;
    while (route.firstChild) route = route.firstChild;
    const titulo: string | undefined = route.data['title'];
    const nombre = this.i18nService.traducir(translationMarker('Velmora'));
    if (titulo) this.titleService.setTitle(`${this.i18nService.traducir(titulo)} - ${nombre}`);
  }

  /** Calendars show the Spanish short names as keys. */
  private addDayNames(): void {
    const { dayNamesShortES, dayNamesShortEU } = AppConstants.calendarSettings;
    this.i18nService.addTranslations('eu', Object.fromEntries(dayNamesShortES.map((es, i) => [es, dayNamesShortEU[i]])));
  }

  /** Texts that were shipped before their Basque was ready. Without an answer they stay Spanish. */
  private getTraduccionesBackend(): void {
    const faltan = this.i18nService.getTraducciones();
    if (!faltan.length) return;
    this.pacienteService.getTraducciones(faltan).subscribe({
      next: (textos) => this.i18nService.addTranslations('eu', Object.fromEntries(textos.map(({ textoEs, textoEu }) => [textoEs, textoEu]))),
      error: () => undefined,
    });
  }
}

/** What the link of a notice says, by the names that the room knows. Values stand as they are, up to a second "=". */
function getParamObjectVideoConsulta(search: string): Record<string, string> {
  const nombres: Record<string, string> = { guidPaciente: 'guidPacienteQXVideo', guidProfesional: 'guidProfesionalQXVideo', auth: 'authToken' };
  const pares = search.startsWith(VIDEOCONSULTA)
    ? search
        .slice(VIDEOCONSULTA.length)
        .split('&')
        .map((par) => par.split('='))
    : [];
  return Object.fromEntries(pares.filter(([nombre]) => nombres[nombre]).map(([nombre, valor]) => [nombres[nombre], valor ?? '']));
}
