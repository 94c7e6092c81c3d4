/**
 * Turns the callbacks of the Cordova permissions plugin into promises. Both operations go through
 * `ask`, which resolves with false when the permission is missing and rejects only when the call
 * fails or there is no plugin.
 */
export type Permission = 'READ_CALENDAR' | 'WRITE_CALENDAR' | 'WRITE_EXTERNAL_STORAGE' | 'READ_EXTERNAL_STORAGE';
type Ask = (name: string, success: (answer: { hasPermission: boolean }) => void, fail: (error: unknown) => void) => void;
type Permissions = Record<Permission, string> & { checkPermission: Ask; requestPermission: Ask };

const ask = (operation: 'checkPermission' | 'requestPermission', permission: Permission) =>
  new Promise<boolean>((resolve, reject) => {
    // Looked up at each call, so importing this module does not need the plugin.
    const plugin = (window.cordova?.['plugins'] as { permissions?: Permissions } | undefined)?.permissions;
    if (plugin) plugin[operation](plugin[permission], ({ hasPermission }) => resolve(hasPermission), reject);
    else reject(new Error('No permissions on this device'));
  });

/** What Android lets the app do. */
export const PermissionsPlugin = {
  check: (permission: Permission) => ask('checkPermission', permission),
  /** Asks the patient, unless they have agreed before. */
  request: (permission: Permission) => ask('requestPermission', permission),
};
