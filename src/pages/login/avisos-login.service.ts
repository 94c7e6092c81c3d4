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

/** Time to see the page before anything lies over it. */
const ESPERA = 2_000;

/** What opens over the sign-in page: help, the other apps, the privacy notice that is accepted once on each phone, and two questions. */
@Injectable()
export class AvisosLoginService {
  private readonly ventanas = ventanas();
  private readonly pacienteService = inject(PacienteService);
  private readonly globalService = inject(GlobalService);
  private readonly authenticationService = inject(AuthenticationService);

  /** Without the server's word on the other apps there is no way to them here. */
  readonly otrasAppsInfo = signal<OtrasAppsInfo | null>(null);
  /** How that way is counted. */
  readonly evento = EventoOtrasApps.OtrasAppsModal;
  readonly origen = inject(EnvService).getAmbito();

  constructor() {
    this.pacienteService.getOtrasAppsInfo().subscribe({ next: (info) => this.otrasAppsInfo.set(info), error: () => undefined });
    const espera = setInterval(() => {
      // Whoever is signing in is left alone.
      if (!this.authenticationService.isInLogin()) return;
      clearInterval(espera);
      const ofrecer = this.globalService.globalData().modoAperturaOtrasApps === ModoAperturaOtrasApps.banner;
      if (ofrecer && sinGuardar(AppConstants.keyModoAperturaOtrasApps)) abrirOtrasApps(this.ventanas, true);
      if (sinGuardar(AppConstants.keyPoliticaPrivacidad)) this.mostrarModalPoliticaPrivacidad();
    }, ESPERA);
    inject(DestroyRef).onDestroy(() => clearInterval(espera));
  }

  mostrarModalOtrasApps(): void {
    abrirOtrasApps(this.ventanas);
  }

  mostrarModalInfo(): void {
    void this.ventanas.abrir(AyudaComponent, { title: translationMarker('Información'), showCloseButton: false });
  }

  mostrarModalPoliticaPrivacidad(): void {
    const leida = !sinGuardar(AppConstants.keyPoliticaPrivacidad);
    const politica = import('./politica-privacidad.component').then((m) => m.PoliticaPrivacidadComponent);
    void this.ventanas.abrir(politica, {
      title: leida
        ? translationMarker('Política de privacidad / Pribatutasun-politika')
        : translationMarker('Acepta la Política de privacidad / Onartu pribatutasun-politika'),
      inputs: { leidasCondicionesStorage: leida },
      largo: true,
      showCloseButton: false,
    });
  }

  /** Whether the password is to be linked. Without an answer the patient goes in unlinked, and is asked again the next time. */
  async showAvisoVincular({ pregunta, vincular }: { pregunta: string; vincular: string }): Promise<boolean> {
    if (!sinGuardar(AppConstants.keyNoMostrarVincularHuella)) return false;
    const respuestas = { nunca: translationMarker('No volver a mostrar'), si: translationMarker('Aceptar') };
    const respuesta = await this.ventanas.preguntar(pregunta, { titulo: vincular, respuestas });
    if (respuesta === 'nunca') void StorageService.setItem(AppConstants.keyNoMostrarVincularHuella, 'true');
    return respuesta === 'si';
  }

  /** Whether a remembered user is to be forgotten. */
  async showAvisoBorrar(pregunta: string = translationMarker('¿Deseas dejar de recordar a este usuario?')): Promise<boolean> {
    const notificaciones = translationMarker(
      'Las notificaciones que tenga activadas seguirán llegando a este móvil. Para que no lleguen, desactívalas antes en su configuración.',
    );
    return (await this.ventanas.preguntar([pregunta, notificaciones], { titulo: translationMarker('Borrar usuario') })) === 'si';
  }
}

const sinGuardar = (key: string) => StorageService.getItem(key) === null;
