interface NativeSettings {
  open(page: string, success: () => void, fail: () => void): void;
}

const plugin = () => (window.cordova?.['plugins'] as { settings?: NativeSettings } | undefined)?.settings;

/** The device's own settings. */
export const SettingsPlugin = {
  exists: () => !!plugin(),
  /** Opens the page where the patient sets the permissions of this app. */
  openApp: () =>
    plugin()?.open(
      'application_details',
      () => undefined,
      () => console.warn('failed to open settings'),
    ),
};
