/** The hybrid shell that holds the app's pages. */
export const ShellPlugin = {
  exit: () => (navigator as { app?: { exitApp(): void } }).app?.exitApp(),
  /** The folder of the installed pages. */
  pages: () => `${(window.cordova?.['file'] as { applicationDirectory?: string } | undefined)?.applicationDirectory ?? ''}www/`,
};
