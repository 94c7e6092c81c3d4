import { Injectable } from '@angular/core';
import { AppConstants } from '../config/app-constants';
import { CalendarPlugin } from '../plugins/calendar.plugin';
import { DevicePlugin } from '../plugins/device.plugin';
import { PermissionsPlugin, type Permission } from '../plugins/permissions.plugin';

/**
 * What the patient allows the app to do. The promise rejects when the patient refuses. On an iPhone, the app asks here only
 * for the calendar.
 */
@Injectable({ providedIn: 'root' })
export class DevicePermissionService {
  comprobarPermisoStorage = async () => needsNoPermission() || this.has('WRITE_EXTERNAL_STORAGE');
  requestPermisionStorage = async () => needsNoPermission() || this.ask('WRITE_EXTERNAL_STORAGE');
  /** When the app may write, Android also lets it read, and does not ask again. */
  comprobarPermisoLeerCalendario = async () => (await this.has('READ_CALENDAR')) || this.comprobarPermisoCalendario();
  comprobarPermisoCalendario = () => this.has('WRITE_CALENDAR');
  requestPermisionCalendar = () => this.ask('WRITE_CALENDAR');

  private has = async (permission: Permission) => (DevicePlugin.isIOS() ? CalendarPlugin.isAllowed() : PermissionsPlugin.check(permission));

  private async ask(permission: Permission): Promise<true> {
    if (await (DevicePlugin.isIOS() ? CalendarPlugin.requestAccess() : PermissionsPlugin.request(permission))) return true;
    throw new Error(`${permission} refused`);
  }
}

/** From this version on, Android has no such permission: every app may write its own files, as on an iPhone. */
const needsNoPermission = () => parseInt(DevicePlugin.version()) >= AppConstants.android.mayorVersionLimit;
