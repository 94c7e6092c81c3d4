import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { EMPTY, firstValueFrom, isEmpty, ReplaySubject, throwIfEmpty } from 'rxjs';
import { TipoDispositivoNotificacion, type DispositivoNotificacion } from '../api/notificaciones/notificaciones.records';
import { NotificacionesPushService } from '../api/notificaciones/notificaciones-push.service';
import { PersonScope } from '../auth/person-scope';
import { ModalDialogInstanceService } from '../dialogs/modal-dialog-instance.service';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { ToastService } from '../dialogs/toast.service';
import { HttpCacheService } from '../http/http-cache.service';
import { AuthenticationService } from '../session/authentication.service';
import { GlobalService } from '../session/global.service';
import { checkIfDone } from '../session/check-if-done';
import { StorageService } from '../storage/storage.service';
import { translationMarker } from '../texts/translation-marker';
import { AppVersionPlugin } from '../plugins/app-version.plugin';
import { DevicePlugin } from '../plugins/device.plugin';
import { PushPlugin, type NotificacionPush, type PushObject } from '../plugins/push.plugin';
import { notificationRoute } from './notification-routes';

const OPTIONS = {
  android: { icon: 'iconnotif', iconColor: '#e30016' },
  ios: { alert: 'true', badge: 'true', sound: 'true' },
};

/** The notifications that the health service sends to the phone: where they are delivered, how they are shown and what they open. */
@Injectable({ providedIn: 'root' })
export class PushNotificationsService {
  private readonly router = inject(Router);
  private readonly notificacionesPushService = inject(NotificacionesPushService);
  private readonly dialogs = inject(ModalDialogInstanceService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly toastService = inject(ToastService);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly globalService = inject(GlobalService);
  private readonly memory = inject(HttpCacheService);
  private readonly personScope = inject(PersonScope);

  private readonly checkIfDone = checkIfDone();

  private readonly keyTokenNotifications = 'tokenNotifications';
  private pushObject: PushObject | undefined;
  /** True while the patient has just asked for notifications, and does not know yet whether they will come. */
  private readonly requested = this.personScope.signal(() => false);

  private readonly notification = new ReplaySubject<NotificacionPush>(1);
  /** Emits every notification. A late subscriber gets the latest one, because that may have started the app. */
  readonly notification$ = this.notification.asObservable();

  /**
   * Runs when the device is ready, and again when a patient has signed in or has asked for notifications. Each run makes the
   * phone report its address again, and the address goes to the server only while a patient is signed in.
   */
  async initNotifications(): Promise<void> {
    this.pushObject?.off('registration', this.onRegistration);
    this.pushObject?.off('notification', this.onNotification);
    this.pushObject = PushPlugin.init(OPTIONS);
    this.pushObject?.on('registration', this.onRegistration);
    this.pushObject?.on('notification', this.onNotification);
    this.pushObject?.on('error', this.onError);
  }

  /** Turns notifications on. The phone reports its address later, and the patient reads a message when the server does not accept it. */
  async turnOn(): Promise<void> {
    this.globalService.update({ notificaciones: true });
    this.requested.set(true);
    await this.initNotifications();
  }

  /** Rejects when the patient has turned notifications off in the phone's settings. */
  async checkPermissionNotifications(): Promise<void> {
    if (!(await PushPlugin.isEnabled())) throw new Error('Notices are off');
  }

  /**
   * Returns true when the server has forgotten this phone, and false when a central dialog tells why not. Rejects for other
   * errors. Until the server has forgotten the phone, the address is kept for the next attempt.
   */
  async unregisterNotificaciones(): Promise<boolean> {
    this.requested.set(false);
    const token = StorageService.getItem<string>(this.keyTokenNotifications);
    if (!token) return true;
    const baja = this.notificacionesPushService.unregisterDevice(this.deviceRecord(token, false));
    // The request can be repeated without harm.
    if (
      await firstValueFrom(
        baja.pipe(
          this.checkIfDone(() => baja),
          isEmpty(),
        ),
      )
    )
      return false;
    await StorageService.removeItem(this.keyTokenNotifications);
    return true;
  }

  private readonly onRegistration = ({ registrationId }: { registrationId?: string }) => {
    const { notificaciones, videollamada } = this.globalService.globalData();
    if (!registrationId || !this.authenticationService.isLogged() || !notificaciones || videollamada) return;
    const mismaPersona = this.personScope.claim();
    const alta = this.notificacionesPushService.registerDevice(this.deviceRecord(registrationId, true));
    // Only a patient who has just asked for notifications waits for the result.
    (this.requested() ? alta.pipe(this.checkIfDone(() => (this.requested() ? alta : EMPTY))) : alta)
      .pipe(throwIfEmpty(() => null))
      .subscribe({ next: () => mismaPersona() && this.requested.set(false), error: (error) => mismaPersona() && this.onError(error) });
    void StorageService.setItem(this.keyTokenNotifications, registrationId);
  };

  /** @param error null when a central dialog has told the reason */
  private readonly onError = (error: unknown) => {
    if (error) console.error(error);
    if (!this.requested()) return;
    this.requested.set(false);
    this.globalService.update({ notificaciones: false });
    if (error) void this.modalDialogService.avisar(translationMarker('No se pudo guardar el cambio. Inténtalo más tarde.'));
  };

  private readonly onNotification = (notificacion: NotificacionPush) => {
    this.notification.next(notificacion);
    // The notification may be about something on the screen.
    this.memory.expire();
    void this.show(notificacion);
    const { count, additionalData } = notificacion;
    const badge = DevicePlugin.isIOS() ? additionalData?.badge : count;
    if (badge != null) this.pushObject?.setApplicationIconBadgeNumber(() => undefined, console.error, Number(badge));
  };

  private async show({ message, additionalData }: NotificacionPush): Promise<void> {
    if (!additionalData || 'videoconsulta' in additionalData || 'JWT' in additionalData) return;
    if (await this.isOutdated(additionalData)) {
      this.modalDialogService.openDialog(translationMarker('No tienes la última versión de Velmora. Actualízate para ver las últimas novedades.'));
      return;
    }
    const { foreground, id_usuario, key_code } = additionalData;
    const suya = this.authenticationService.isLogged() && id_usuario != null && String(id_usuario) === this.globalService.globalData().kelnu;
    if (foreground || (id_usuario != null && !suya)) this.toastService.show(translationMarker('Notificación:'), message ?? '');
    else if (suya) void this.openPageOf(key_code);
  }

  /** The patient may have left the phone in the middle of a form. */
  private async openPageOf(tipo: string | number | undefined): Promise<void> {
    const ruta = notificationRoute(tipo);
    if (!ruta) return;
    const yaAbierta = this.router.url === `/${ruta}`;
    if (!(await this.dialogs.mayGo(yaAbierta ? (lugar) => lugar.matches('dialog') : undefined))) return;
    if (yaAbierta) this.modalDialogService.closeOverPage();
    void this.router.navigateByUrl(`/${ruta}`);
  }

  private async isOutdated(datos: NonNullable<NotificacionPush['additionalData']>): Promise<boolean> {
    const vigente = DevicePlugin.isIOS() ? datos.version_ios : datos.version_android;
    if (vigente == null) return false;
    return AppVersionPlugin.code().then(
      (instalada) => instalada < Number(vigente),
      () => false,
    );
  }

  private deviceRecord(registrationId: string, notificaciones: boolean): DispositivoNotificacion {
    const dispositivo = DevicePlugin.isIOS() ? TipoDispositivoNotificacion.iOS : TipoDispositivoNotificacion.Android;
    return { deviceId: DevicePlugin.uuid() ?? '', registrationId, dispositivo, notificaciones };
  }
}
