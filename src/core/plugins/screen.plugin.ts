interface StatusBar {
  styleDefault(): void;
  styleLightContent(): void;
}
interface Keyboard {
  hide(): void;
  setResizeMode(mode: 'native'): void;
  hideFormAccessoryBar(hide: boolean): void;
}

declare global {
  interface Window {
    StatusBar?: StatusBar;
    Keyboard?: Keyboard;
  }
}

/** With the shell's own ways to hold it. */
const orientacion = () => (window.screen.orientation ?? {}) as { lock?(how: 'portrait'): Promise<void> | undefined; unlock?(): void };

/** What surrounds the app's pages on the screen: the status bar above and the keyboard below. */
export const ScreenPlugin = {
  darkStatusBar: () => window.StatusBar?.styleLightContent(),
  defaultStatusBar: () => window.StatusBar?.styleDefault(),
  /** The screen stands upright, however the phone is held, until it is let go. */
  lockPortrait: () =>
    void orientacion()
      .lock?.('portrait')
      ?.catch(() => undefined),
  unlockOrientation: () => orientacion().unlock?.(),
  hideKeyboard: () => window.Keyboard?.hide(),
  /** The keyboard makes the page smaller instead of covering it, and keeps its row of "next" and "done". */
  shrinkForKeyboard(): void {
    window.Keyboard?.setResizeMode('native');
    window.Keyboard?.hideFormAccessoryBar(false);
  },
};
