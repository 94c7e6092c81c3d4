import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { AppConstants } from '../config/app-constants';
import { EnvService } from '../config/env.service';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { StorageService } from '../storage/storage.service';
import { I18nService } from '../texts/i18n.service';
import { translationMarker } from '../texts/translation-marker';
import { cerraduraAIO, cerraduraCifrada, cerraduraIOS, VLM, type Cerradura } from './cerraduras';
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
 * Signing in with a finger or the face. The password lies in the phone's secure storage, under the patient's code,
 * and nowhere else; it comes out only after the phone has recognised somebody.
 */
@Injectable({ providedIn: 'root' })
export class TouchFaceIdService {
  private readonly envService = inject(EnvService);
  private readonly i18nService = inject(I18nService);
  private readonly modalDialogService = inject(ModalDialogService);

  private readonly instant = (text: string) => this.i18nService.instant(text);
  private readonly ios = cerraduraIOS(() =>
    this.instant(this.sensorType === 'face' ? translationMarker('Confirma tu Face Id') : translationMarker('Confirma tu huella digital')),
  );
  private readonly aio = cerraduraAIO(
    () => this.instant(translationMarker('Velmora')),
    () => this.instant(translationMarker('Cancelar')),
  );
  private readonly cifrada = cerraduraCifrada(() => this.i18nService.getCurrentLanguage());

  private readonly lockLost = new Subject<void>();
  /** The phone has another plugin from now on, and what the one before had closed stays closed. */
  readonly lockLost$ = this.lockLost.asObservable();

  private sensorType: Sensor = 'touch';
  private sensor: Promise<Sensor> | undefined;
  private storage: Promise<SecureStoragePlugin> | undefined;

  /** The kind of sensor; rejects on a phone without one, or without a finger or face that it knows. */
  isAvailable(): Promise<Sensor> {
    this.sensor ??= this.buscarSensor().catch((error) => {
      this.sensor = undefined;
      throw error;
    });
    return this.sensor;
  }

  /** The password that is kept for a patient, or null when it is gone. Rejects with "cancelled" when the phone does not open it today. */
  async verify(kelnu: string): Promise<string | null> {
    const storage = await this.abrirStorage();
    return this.cerradura().abrir(kelnu, () => storage.get(VLM + kelnu).catch(() => null));
  }

  /** Keeps a password, and tells the patient how it went, after what there is to tell before. */
  async save(kelnu: string, password: string, antes?: string): Promise<boolean> {
    const avisar = (mensaje: string, tipo: 'info' | 'danger') => this.modalDialogService.avisar(antes ? [antes, mensaje] : mensaje, { tipo });
    try {
      const storage = await this.abrirStorage();
      await storage.set(VLM + kelnu, await this.cerradura().cerrar(kelnu, password));
    } catch {
      // Read or not, whoever waits for it goes on: the password is kept by now, or is not.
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

  /** @param alsoPlugin the phone's own key goes too: nobody else is remembered */
  async delete(kelnu: string, alsoPlugin = true): Promise<void> {
    const storage = await this.abrirStorage();
    await Promise.all([storage.remove(VLM + kelnu), alsoPlugin && this.cerradura().olvidar?.(kelnu)]);
  }

  /** From now on the plugin that every Android has: the other one sometimes loses what it encrypted. */
  updatePlugin(): void {
    this.elegir(PluginHuella.AIO);
  }

  private async buscarSensor(): Promise<Sensor> {
    if (!this.envService.isPhoneApp()) throw new Error('No sensor in a browser');
    void this.abrirStorage().catch(() => undefined);
    if (this.envService.isPhoneAppIOS()) this.sensorType = await TouchIdPlugin.kind();
    else if (this.plugin() !== PluginHuella.AIO && (await FingerprintAuthPlugin.isReady().catch(() => false)))
      this.elegir(PluginHuella.FingerPrintAuth);
    else {
      // Out of order today, the one plugin keeps what it has closed, until the other is sure to work.
      if (this.plugin() === PluginHuella.FingerPrintAuth) await FingerprintPlugin.isAvailable();
      this.elegir(PluginHuella.AIO);
      await FingerprintPlugin.isAvailable();
    }
    return this.sensorType;
  }

  private cerradura(): Cerradura {
    if (this.envService.isPhoneAppIOS()) return this.ios;
    return this.plugin() === PluginHuella.AIO ? this.aio : this.cifrada;
  }

  private readonly plugin = () => String(StorageService.getItem(AppConstants.keyPluginHuella));

  private elegir(plugin: PluginHuella): void {
    const cambia = this.plugin() === PluginHuella.FingerPrintAuth && plugin !== PluginHuella.FingerPrintAuth;
    void StorageService.setItem(AppConstants.keyPluginHuella, plugin);
    if (cambia) this.lockLost.next();
  }

  /** One opening for everybody who waits for it; after a failure the next one tries again. */
  private abrirStorage(): Promise<SecureStoragePlugin> {
    this.storage ??= SecureStoragePlugin.open(VLM).catch((error) => {
      this.storage = undefined;
      throw error;
    });
    return this.storage;
  }
}
