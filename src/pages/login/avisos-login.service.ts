import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { EventoOtrasApps, type OtrasAppsInfo } from '@core/api/paciente/paciente.datos.records';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { AppConstants } from '@core/config/app-constants';
import { EnvService } from '@core/config/env.service';
import { ventanas } from '@core/dialogs/ventanas';
import { AuthenticationService } from '@core/session/authentication.service';
import { ModoAperturaOtrasApps } from '@core/session/global-data';
import { GlobalService } from '@core/session/global.service';
import { StorageService } from '@core/storage/storage.service';
import { translationMarker } from '@core/texts/translation-marker';
import { abrirOtrasApps } from '@shared/otras-apps/otras-apps-list.component';
import { AyudaComponent } from './ayuda.component';

/** Milliseconds in which the patient can see the page before a window covers it. */
const ESPERA = 2_000;

/** The windows over the sign-in page: help, the other apps, the privacy notice that is accepted once on each phone, and two questions. */
@Injectable()
export class AvisosLoginService {
  private readonly ventanas = ventanas();
  private readonly pacienteService = inject(PacienteService);
  private readonly globalService = inject(GlobalService);
  private readonly authenticationService = inject(AuthenticationService);

  /** The link to the other apps shows only when the server has sent this information. */
  readonly otrasAppsInfo = signal<OtrasAppsInfo | null>(null);
  /** The number by which the server counts presses on that link. */
  readonly evento = EventoOtrasApps.OtrasAppsModal;
  readonly origen = inject(EnvService).getAmbito();

  constructor() {
    this.pacienteService.getOtrasAppsInfo().subscribe({ next: (info) => this.otrasAppsInfo.set(info), error: () => undefined });
    // On the first start nobody waits: a window that opens later would take the keyboard from a patient who is typing.
    if (sinGuardar(AppConstants.keyPoliticaPrivacidad)) {
      void this.mostrarModalPoliticaPrivacidad().then(() => this.ofrecerOtrasApps());
      return;
    }
    const espera = setInterval(() => {
      // Waits while the patient is signing in.
      if (!this.authenticationService.isInLogin()) return;
      clearInterval(espera);
      this.ofrecerOtrasApps();
    }, ESPERA);
    inject(DestroyRef).onDestroy(() => clearInterval(espera));
  }

  mostrarModalOtrasApps(): void {
    abrirOtrasApps(this.ventanas);
  }

  mostrarModalInfo(): void {
    void this.ventanas.abrir(AyudaComponent, { title: translationMarker('Información'), showCloseButton: false });
  }

  async mostrarModalPoliticaPrivacidad(): Promise<void> {
    const leida = !sinGuardar(AppConstants.keyPoliticaPrivacidad);
    const politica = import('./politica-privacidad.component').then((m) => m.PoliticaPrivacidadComponent);
    await this.ventanas.abrir(politica, {
      title: leida
        ? translationMarker('Política de privacidad / Pribatutasun-politika')
        : translationMarker('Acepta la Política de privacidad / Onartu pribatutasun-politika'),
      inputs: { leidasCondicionesStorage: leida },
      long: true,
      showCloseButton: false,
    });
  }

  /**
   * True when the patient wants to link the password to the sensor. Without an answer, they sign in without a link, and are
   * asked again next time.
   */
  async showAvisoVincular({ pregunta, vincular }: { pregunta: string; vincular: string }): Promise<boolean> {
    if (!sinGuardar(AppConstants.keyNoMostrarVincularHuella)) return false;
    const respuestas = { nunca: translationMarker('No volver a mostrar'), si: translationMarker('Aceptar') };
    const respuesta = await this.ventanas.preguntar(pregunta, { titulo: vincular, respuestas });
    if (respuesta === 'nunca') void StorageService.setItem(AppConstants.keyNoMostrarVincularHuella, 'true');
    return respuesta === 'si';
  }

  /** True when the app must forget a remembered user. */
  async showAvisoBorrar(pregunta: string = translationMarker('¿Deseas dejar de recordar a este usuario?')): Promise<boolean> {
    const notificaciones = translationMarker(
      'Las notificaciones que tenga activadas seguirán llegando a este móvil. Para que no lleguen, desactívalas antes en su configuración.',
    );
    return (await this.ventanas.preguntar([pregunta, notificaciones], { titulo: translationMarker('Borrar usuario') })) === 'si';
  }

  private ofrecerOtrasApps(): void {
    const ofrecer = this.globalService.globalData().modoAperturaOtrasApps === ModoAperturaOtrasApps.banner;
    if (ofrecer && sinGuardar(AppConstants.keyModoAperturaOtrasApps)) abrirOtrasApps(this.ventanas, true);
  }
}

const sinGuardar = (key: string) => StorageService.getItem(key) === null;
