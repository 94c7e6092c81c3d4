import { inject, Injectable } from '@angular/core';
import { firstValueFrom, forkJoin } from 'rxjs';
import { ModalidadCita } from '@core/api/citas/citas.records';
import { CitasModelService } from '@core/models/citas-model.service';
import { VideoconsultaService } from '@core/api/videoconsulta/videoconsulta.service';
import { AppConstants } from '@core/config/app-constants';
import { EnvService } from '@core/config/env.service';
import type { Permission } from '@core/plugins/permissions.plugin';
import { SettingsPlugin } from '@core/plugins/settings.plugin';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import type { Ventanas } from '@core/dialogs/ventanas';
import { StorageService } from '@core/storage/storage.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { WebexService } from './webex.service';

/** Milliseconds. A refusal that comes faster is not from the patient: Android does not ask again, and only the settings help. */
const RESPUESTA_HUMANA = 500;
const ESPERA_CAMARA = 8_000;

const ACEPTA_PERMISOS = t('Debes aceptar los permisos para poder realizar videoconsultas.');
const SIN_PERMISO = t('Debes dar permiso para que Velmora utilice la cámara y el micrófono. Aplica los permisos e inténtalo de nuevo.');
const SIN_DISPOSITIVO = t(
  'No se ha detectado una cámara o micrófono disponibles o hace falta dar permisos para su uso. Compruebalo e inténtalo de nuevo.',
);
const FALLOS_CAMARA: Readonly<Record<string, string>> = {
  NotAllowedError: SIN_PERMISO,
  PermissionDeniedError: SIN_PERMISO,
  SecurityError: SIN_PERMISO,
  NotFoundError: SIN_DISPOSITIVO,
  DevicesNotFoundError: SIN_DISPOSITIVO,
  SourceUnavailableError: t('La cámara está ocupada. Cierra el programa que la esté usando y prueba de nuevo.'),
};

/**
 * Checks whether this device and this patient can hold a video consultation. A check that fails rejects with the text to
 * show. It rejects with "silent" if a dialog has already told the patient, or if the patient has not answered one.
 */
@Injectable({ providedIn: 'root' })
export class VideoconsultaPermissionsService {
  private readonly envService = inject(EnvService);
  private readonly webexService = inject(WebexService);
  private readonly qxVideoService = inject(VideoconsultaService);
  private readonly citasModelService = inject(CitasModelService);
  private readonly modalDialogService = inject(ModalDialogService);

  private readonly permissionsToCheck: readonly Permission[] = ['RECORD_AUDIO', 'CAMERA', 'MODIFY_AUDIO_SETTINGS'];

  async checkAll(): Promise<''> {
    await this.checkPermissions();
    return this.checkQXVideo();
  }

  /** @returns "reload" when the patient has just given the permissions, and the camera was not tried */
  async checkPermissions(conCamara = true): Promise<'reload' | null> {
    if (this.envService.isPhoneAppIOS()) return null;
    const yaTenia = !this.envService.isPhoneApp() || (await this.checkPhoneAppPermissions()) === 'complete';
    if (conCamara) await this.checkMedia();
    return conCamara || yaTenia ? null : 'reload';
  }

  /** Android's permissions for camera and microphone. "complete" when the app had them already. */
  async checkPhoneAppPermissions(): Promise<'complete' | ''> {
    const ventanas = this.modalDialogService.ofPage();
    if (await this.checkAllPhoneAppPermissions(this.permissionsToCheck)) return 'complete';
    const respuesta = await this.showModalPermissions(ventanas);
    if (respuesta !== 'si') throw respuesta ? ACEPTA_PERMISOS : 'silent';
    const { PermissionsPlugin } = await plugin();
    const pedidos = Date.now();
    const concedidos = await PermissionsPlugin.requestAll(this.permissionsToCheck).catch(() => {
      throw t('No se pudieron asignar los permisos necesarios.');
    });
    if (concedidos) return '';
    if (Date.now() - pedidos >= RESPUESTA_HUMANA || !SettingsPlugin.exists()) throw ACEPTA_PERMISOS;
    await this.goToAppSettins(ventanas);
    throw 'silent';
  }

  async checkAllPhoneAppPermissions(permissions: readonly Permission[]): Promise<boolean> {
    const { PermissionsPlugin } = await plugin();
    const tiene = await Promise.all(permissions.map((permission) => PermissionsPlugin.check(permission).catch(() => false)));
    return tiene.every(Boolean);
  }

  private async showModalPermissions(ventanas: Ventanas) {
    const respuesta = await ventanas.preguntar(
      t('Es necesario que des permisos a la aplicación para el uso de tu cámara y micrófono para poder realizar videoconsultas.'),
      { titulo: t('Videoconsulta'), respuestas: { nunca: t('No volver a mostrar'), si: t('Aceptar') } },
    );
    if (respuesta === 'nunca') void StorageService.setItem(AppConstants.keyNoMostrarPermisosVideoconsultasInicio, 'true');
    return respuesta;
  }

  private async goToAppSettins(ventanas: Ventanas): Promise<void> {
    const respuesta = await ventanas.preguntar(t('Para dar permisos a la aplicación de cámara y micrófono debes ir a los ajustes de la aplicación'), {
      titulo: t('Videoconsulta'),
    });
    if (respuesta === 'si') SettingsPlugin.openApp();
  }

  /** Opens camera and microphone for a moment. */
  async checkMedia(): Promise<''> {
    if (!navigator.mediaDevices?.getUserMedia) {
      throw t('Tu navegador no es compatible con el manejo de la cámara y el micrófono. Prueba con otro navegador.');
    }
    const prueba = navigator.mediaDevices.getUserMedia({ audio: true, video: true }).then(
      (stream) => {
        const conImagen = stream.getVideoTracks().length > 0;
        this.webexService.stopMediaTracks(stream);
        if (!conImagen) throw SIN_PERMISO;
        return '' as const;
      },
      (error: unknown) => {
        throw (
          FALLOS_CAMARA[(error as Error | undefined)?.name ?? ''] ??
          t('No se pudo usar la cámara y el micrófono. Comprueba que los tengas instalados y prueba de nuevo.')
        );
      },
    );
    if (this.envService.isPhoneApp()) return prueba;
    // A browser that waits for the patient's permission gives no sign.
    return Promise.race([prueba, new Promise<never>((_, reject) => setTimeout(() => reject(SIN_PERMISO), ESPERA_CAMARA))]);
  }

  /** Checks that the meeting service knows the patient. It calls nobody. */
  async checkQXVideo(): Promise<''> {
    try {
      const { guestToken, accessToken } = await firstValueFrom(this.qxVideoService.getInfoVideoconsultaTest());
      if (this.envService.getENV().includes('dev')) return '';
      if (guestToken) await firstValueFrom(this.webexService.registerGuestToken(guestToken));
      else if (accessToken) await firstValueFrom(this.webexService.registerAccessToken(accessToken));
      else throw new Error('No token for the meeting service');
      return '';
    } catch (error) {
      console.warn(error);
      throw t('No se pudo comprobar tu usuario de videoconsultas. Inténtalo más tarde.');
    }
  }

  /** True if the patient has an upcoming appointment by video. */
  async comprobarHayVideoconsultas(): Promise<boolean> {
    const listas = forkJoin([this.citasModelService.getCitasVantea(), this.citasModelService.getCitasHCI()]);
    const citas = await firstValueFrom(listas, { defaultValue: [] }).catch(() => []);
    return citas.flat().some(({ modalidad }) => modalidad === ModalidadCita.videoconsulta);
  }
}

/** Loaded only when needed: only Android uses it, and the summary on the home page would have to wait for it. */
const plugin = () => import('@core/plugins/permissions.plugin');
