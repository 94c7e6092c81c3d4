import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { AppConstants } from '../config/app-constants';
import { EnvService } from '../config/env.service';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { StorageService } from '../storage/storage.service';
import { I18nService } from '../texts/i18n.service';
import { translationMarker } from '../texts/translation-marker';
import { aioLock, encryptingLock, iosLock, VLM, type PasswordLock } from './fingerprint-locks';
import { FingerprintAuthPlugin, FingerprintPlugin } from '../plugins/fingerprint.plugin';
import { SecureStoragePlugin } from '../plugins/secure-storage.plugin';
import { TouchIdPlugin } from '../plugins/touch-id.plugin';

export type Sensor = 'touch' | 'face';

/** The Android plugin in use, as it is stored. */
enum PluginHuella {
  FingerPrintAuth = '1',
  AIO = '2',
}

/**
 * Signing in with a finger or a face. The password is only in the phone's secure storage, under the patient's code. The phone
 * returns it only after it has recognised a finger or a face.
 */
@Injectable({ providedIn: 'root' })
export class TouchFaceIdService {
  private readonly envService = inject(EnvService);
  private readonly i18nService = inject(I18nService);
  private readonly modalDialogService = inject(ModalDialogService);

  private readonly instant = (text: string) => this.i18nService.instant(text);
  private readonly ios = iosLock(() =>
    this.instant(this.sensorType === 'face' ? translationMarker('Confirma tu Face Id') : translationMarker('Confirma tu huella digital')),
  );
  private readonly aio = aioLock(
    () => this.instant(translationMarker('Velmora')),
    () => this.instant(translationMarker('Cancelar')),
  );
  private readonly encrypting = encryptingLock(() => this.i18nService.getCurrentLanguage());

  private readonly lockLost = new Subject<void>();
  /** Emits when the phone changes to the other plugin, because the passwords of the previous plugin can no longer be read. */
  readonly lockLost$ = this.lockLost.asObservable();

  private sensorType: Sensor = 'touch';
  private sensor: Promise<Sensor> | undefined;
  private storage: Promise<SecureStoragePlugin> | undefined;

  /** Returns the kind of sensor. Rejects on a phone without a sensor, and on a phone that knows no finger or face. */
  isAvailable(): Promise<Sensor> {
    this.sensor ??= this.findSensor().catch((error) => {
      this.sensor = undefined;
      throw error;
    });
    return this.sensor;
  }

  /**
   * Returns the patient's stored password, or null when it is gone. Rejects with "cancelled" when the phone still has the
   * password, but has not returned it.
   */
  async verify(kelnu: string): Promise<string | null> {
    const storage = await this.openStorage();
    return this.lock().unlock(kelnu, () => storage.get(VLM + kelnu).catch(() => null));
  }

  /** Stores a password, and tells the patient the result, below the text `antes`. */
  async save(kelnu: string, password: string, antes?: string): Promise<boolean> {
    const avisar = (mensaje: string, tipo: 'info' | 'danger') => this.modalDialogService.avisar(antes ? [antes, mensaje] : mensaje, { tipo });
    try {
      const storage = await this.openStorage();
      await storage.set(VLM + kelnu, await this.lock().lock(kelnu, password));
    } catch {
      // The caller continues even when the message is not read, because the result is already certain.
      await avisar(translationMarker('No se pudo vincular la contraseña. Inténtalo más tarde.'), 'danger');
      return false;
    }
    await avisar(
      this.sensorType === 'face'
        ? translationMarker(
            'Contraseña vinculada correctamente a tu Face Id. Puedes desactivar este acceso desde la configuración disponible a través del menú de usuario.',
          )
        : translationMarker(
            'Contraseña vinculada correctamente a tu huella digital. Ten en cuenta que cualquier huella almacenada en el dispositivo puede ser usada para entrar a la aplicación. Puedes desactivar este acceso desde la configuración disponible a través del menú de usuario.',
          ),
      'info',
    );
    return true;
  }

  /** @param alsoPlugin true to delete the phone's own key too, when the phone remembers no other patient */
  async delete(kelnu: string, alsoPlugin = true): Promise<void> {
    const storage = await this.openStorage();
    await Promise.all([storage.remove(VLM + kelnu), alsoPlugin && this.lock().forget?.(kelnu)]);
  }

  /** Changes to the plugin that every Android has, because the other one sometimes loses its encrypted passwords. */
  updatePlugin(): void {
    this.choose(PluginHuella.AIO);
  }

  private async findSensor(): Promise<Sensor> {
    if (!this.envService.isPhoneApp()) throw new Error('No sensor in a browser');
    void this.openStorage().catch(() => undefined);
    if (this.envService.isPhoneAppIOS()) this.sensorType = await TouchIdPlugin.kind();
    else if (this.plugin() !== PluginHuella.AIO && (await FingerprintAuthPlugin.isReady().catch(() => false)))
      this.choose(PluginHuella.FingerPrintAuth);
    else {
      // When the current plugin does not work today, it still keeps its passwords until the other one is known to work.
      if (this.plugin() === PluginHuella.FingerPrintAuth) await FingerprintPlugin.isAvailable();
      this.choose(PluginHuella.AIO);
      await FingerprintPlugin.isAvailable();
    }
    return this.sensorType;
  }

  private lock(): PasswordLock {
    if (this.envService.isPhoneAppIOS()) return this.ios;
    return this.plugin() === PluginHuella.AIO ? this.aio : this.encrypting;
  }

  private readonly plugin = () => String(StorageService.getItem(AppConstants.keyPluginHuella));

  private choose(plugin: PluginHuella): void {
    const changes = this.plugin() === PluginHuella.FingerPrintAuth && plugin !== PluginHuella.FingerPrintAuth;
    void StorageService.setItem(AppConstants.keyPluginHuella, plugin);
    if (changes) this.lockLost.next();
  }

  /** Callers at the same time share one opening. After an error, the next caller tries again. */
  private openStorage(): Promise<SecureStoragePlugin> {
    this.storage ??= SecureStoragePlugin.open(VLM).catch((error) => {
      this.storage = undefined;
      throw error;
    });
    return this.storage;
  }
}
