declare global {
  interface Window {
    device?: { platform?: string; version?: string; uuid?: string };
  }
}

/** The device the phone app runs on. */
export const DevicePlugin = {
  /** "android" or "ios"; empty while the device is not ready. */
  platform: () => window.device?.platform?.toLowerCase() ?? '',
  isIOS: (): boolean => DevicePlugin.platform() === 'ios',
  version: () => window.device?.version ?? '',
  uuid: () => window.device?.uuid ?? null,
};
