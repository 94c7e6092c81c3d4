export type Permission =
  'READ_CALENDAR' | 'WRITE_CALENDAR' | 'WRITE_EXTERNAL_STORAGE' | 'READ_EXTERNAL_STORAGE' | 'CAMERA' | 'RECORD_AUDIO' | 'MODIFY_AUDIO_SETTINGS';
type Ask<N = string> = (name: N, success: (answer: { hasPermission: boolean }) => void, fail: (error: unknown) => void) => void;
type Permissions = Record<Permission, string> & { checkPermission: Ask; requestPermission: Ask; requestPermissions: Ask<string[]> };

const ask = (how: (plugin: Permissions, success: (answer: { hasPermission: boolean }) => void, fail: (error: unknown) => void) => void) =>
  new Promise<boolean>((resolve, reject) => {
    const plugin = (window.cordova?.['plugins'] as { permissions?: Permissions } | undefined)?.permissions;
    if (plugin) how(plugin, ({ hasPermission }) => resolve(hasPermission), reject);
    else reject(new Error('No permissions on this device'));
  });

/** The permissions of the app on Android. */
export const PermissionsPlugin = {
  check: (permission: Permission) => ask((plugin, ...answers) => plugin.checkPermission(plugin[permission], ...answers)),
  /** Asks the patient, unless they have already agreed. */
  request: (permission: Permission) => ask((plugin, ...answers) => plugin.requestPermission(plugin[permission], ...answers)),
  /** Asks for one permission after the other. Resolves with true when all are granted. */
  requestAll: (permissions: readonly Permission[]) =>
    ask((plugin, ...answers) =>
      plugin.requestPermissions(
        permissions.map((permission) => plugin[permission]),
        ...answers,
      ),
    ),
};
