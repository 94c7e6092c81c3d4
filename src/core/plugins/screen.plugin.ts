interface StatusBar {
  styleLightContent(): void;
  overlaysWebView(overlay: boolean): void;
  backgroundColorByHexString(colour: string): void;
}
interface Keyboard {
  /** Chromium has a `Keyboard` of its own, without this. */
  hide?(): void;
  setResizeMode(mode: 'native'): void;
  hideFormAccessoryBar(hide: boolean): void;
}

declare global {
  interface Window {
    StatusBar?: StatusBar;
    Keyboard?: Keyboard;
  }
}

/** In pixels, for the letters of running text. */
const LARGEST_LETTERS = 34;
/** As in phone/config.xml. */
const STATUS_BAR_COLOUR = '#0c3a57';

/** With the shell's own ways to hold it. */
const orientacion = () => (window.screen.orientation ?? {}) as { lock?(how: 'portrait'): Promise<void> | undefined; unlock?(): void };

/** What surrounds the app's pages on the screen: the status bar above and the keyboard below. */
export const ScreenPlugin = {
  /** A light clock and battery, on the navy bar. */
  darkStatusBar: () => window.StatusBar?.styleLightContent(),
  /** Laid over the page and taken off again, the bar finds its place. Android forgets its colour on the way. */
  restoreStatusBar(): void {
    window.StatusBar?.overlaysWebView(true);
    window.StatusBar?.overlaysWebView(false);
    window.StatusBar?.backgroundColorByHexString(STATUS_BAR_COLOUR);
  },
  /** The screen stands upright, however the phone is held, until it is let go. */
  lockPortrait: () =>
    void orientacion()
      .lock?.('portrait')
      ?.catch(() => undefined),
  unlockOrientation: () => orientacion().unlock?.(),
  /** An iPhone's letters can be three times as large as they are at first. Beyond twice, no page fits it any more. */
  limitLetters(): void {
    const { documentElement } = document;
    if (parseFloat(getComputedStyle(documentElement).fontSize) > LARGEST_LETTERS) documentElement.style.fontSize = `${LARGEST_LETTERS}px`;
  },
  hideKeyboard: () => window.Keyboard?.hide?.(),
  /** The keyboard makes the page smaller instead of covering it, and keeps its row of "next" and "done". */
  shrinkForKeyboard(): void {
    window.Keyboard?.setResizeMode('native');
    window.Keyboard?.hideFormAccessoryBar(false);
  },
};
