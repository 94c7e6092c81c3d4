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

/** The version of the installed app: the version number that people read, and the code that the store counts up. */
export const AppVersionPlugin = {
  number: () => plugin()?.getVersionNumber() ?? missing(),
  code: async () => Number(await (plugin()?.getVersionCode() ?? missing())),
};
