import { Injectable } from '@angular/core';
import { AppConstants } from '../config/app-constants';
import { CalendarPlugin } from '../plugins/calendar.plugin';
import { DevicePlugin } from '../plugins/device.plugin';
import { PermissionsPlugin, type Permission } from '../plugins/permissions.plugin';

/** What the patient lets the app do. A refusal rejects. On an iPhone only the calendar has to be asked for here. */
@Injectable({ providedIn: 'root' })
export class DevicePermissionService {
  comprobarPermisoStorage = async () => sinPermisoStorage() || this.tiene('WRITE_EXTERNAL_STORAGE');
  requestPermisionStorage = async () => sinPermisoStorage() || this.pedir('WRITE_EXTERNAL_STORAGE');
  /** Whoever may write is let read too, without another question, at the first look. */
  comprobarPermisoLeerCalendario = async () => (await this.tiene('READ_CALENDAR')) || this.comprobarPermisoCalendario();
  comprobarPermisoCalendario = () => this.tiene('WRITE_CALENDAR');
  requestPermisionCalendar = () => this.pedir('WRITE_CALENDAR');

  private tiene = async (permission: Permission) => (DevicePlugin.isIOS() ? CalendarPlugin.isAllowed() : PermissionsPlugin.check(permission));

  private async pedir(permission: Permission): Promise<true> {
    if (await (DevicePlugin.isIOS() ? CalendarPlugin.requestAccess() : PermissionsPlugin.request(permission))) return true;
    throw new Error(`${permission} refused`);
  }
}

/** From this version on Android has no such permission: every app may write its own files, as on any iPhone. */
const sinPermisoStorage = () => parseInt(DevicePlugin.version()) >= AppConstants.android.mayorVersionLimit;
