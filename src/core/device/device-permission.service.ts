import { Injectable } from '@angular/core';
import { AppConstants } from '../config/app-constants';
import { DevicePlugin } from './plugins/device.plugin';
import { PermissionsPlugin } from './plugins/permissions.plugin';

/** Android's permissions. A request that the patient refuses rejects. */
@Injectable({ providedIn: 'root' })
export class DevicePermissionService {
  /** From this version on Android has no such permission: every app may write its own files. */
  private readonly sinPermisoStorage = () => parseInt(DevicePlugin.version()) >= AppConstants.android.mayorVersionLimit;

  comprobarPermisoStorage = async () => this.sinPermisoStorage() || PermissionsPlugin.check('WRITE_EXTERNAL_STORAGE');
  requestPermisionStorage = async () => this.sinPermisoStorage() || this.pedir('WRITE_EXTERNAL_STORAGE');
  requestPermisionCalendar = () => this.pedir('WRITE_CALENDAR');

  private async pedir(permission: Parameters<typeof PermissionsPlugin.request>[0]): Promise<true> {
    if (await PermissionsPlugin.request(permission)) return true;
    throw new Error(`${permission} refused`);
  }
}
