interface AppVersion {
  getVersionNumber(): Promise<string>;
  getVersionCode(): Promise<string | number>;
}

declare global {
  interface Window {
    cordova?: { getAppVersion?: AppVersion; [plugin: string]: unknown };
  }
}

const plugin = () => window.cordova?.getAppVersion;
const missing = () => Promise.reject(new Error('No app version on this device'));

/** The installed app's version: its number as people read it, and the store's running code. */
export const AppVersionPlugin = {
  number: () => plugin()?.getVersionNumber() ?? missing(),
  code: async () => Number(await (plugin()?.getVersionCode() ?? missing())),
};
