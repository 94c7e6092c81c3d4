interface Launcher {
  check(success: () => void, fail: () => void): void;
  start(success: () => void, fail: () => void): void;
}

declare global {
  interface Window {
    startApp?: { set(target: { package: string; component: [string, string] } | string): Launcher };
  }
}

/** Another app on the phone: an Android package, or an address scheme of iOS. */
export interface AppTarget {
  android: string;
  ios: string;
}

/** Opens another app, where it is installed. */
export const AppLauncherPlugin = {
  /** Returns undefined when the plugin is missing. */
  configure({ android, ios }: AppTarget, enIOS: boolean): Launcher | undefined {
    return window.startApp?.set(enIOS ? ios : { package: android, component: [android, `${android}.MainActivity`] });
  },
};
