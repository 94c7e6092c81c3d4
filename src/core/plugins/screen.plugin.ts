interface StatusBar {
  styleLightContent(): void;
  overlaysWebView(overlay: boolean): void;
  backgroundColorByHexString(colour: string): void;
}
interface Keyboard {
  /** Chromium has its own `Keyboard`, without this method. */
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

/** The largest size of normal text, in pixels. */
const LARGEST_LETTERS = 34;
/** The same colour as in phone/config.xml. */
const STATUS_BAR_COLOUR = '#0c3a57';

/** Includes the methods with which the phone's shell fixes the orientation. */
const orientation = () => (window.screen.orientation ?? {}) as { lock?(how: 'portrait'): Promise<void> | undefined; unlock?(): void };

/** The parts of the screen around the app's pages: the status bar above, and the keyboard below. */
export const ScreenPlugin = {
  /** Shows the clock and the battery in a light colour on the dark blue bar. */
  darkStatusBar: () => window.StatusBar?.styleLightContent(),
  /** Puts the bar over the page and back, so that it returns to its place. Android then loses the bar's colour. */
  restoreStatusBar(): void {
    window.StatusBar?.overlaysWebView(true);
    window.StatusBar?.overlaysWebView(false);
    window.StatusBar?.backgroundColorByHexString(STATUS_BAR_COLOUR);
  },
  /** Keeps the screen upright, however the patient holds the phone, until `unlockOrientation`. */
  lockPortrait: () =>
    void orientation()
      .lock?.('portrait')
      ?.catch(() => undefined),
  unlockOrientation: () => orientation().unlock?.(),
  /** An iPhone's text can be three times its normal size. Above twice the size, the pages no longer fit. */
  limitLetters(): void {
    const { documentElement } = document;
    if (parseFloat(getComputedStyle(documentElement).fontSize) > LARGEST_LETTERS) documentElement.style.fontSize = `${LARGEST_LETTERS}px`;
  },
  hideKeyboard: () => window.Keyboard?.hide?.(),
  /** The keyboard makes the page smaller instead of covering it, and keeps its row with "next" and "done". */
  shrinkForKeyboard(): void {
    window.Keyboard?.setResizeMode('native');
    window.Keyboard?.hideFormAccessoryBar(false);
  },
};
