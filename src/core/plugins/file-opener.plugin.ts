/**
 * Turns the plugin's success and error callbacks into a promise. The plugin is looked up on each
 * call, and without it the promise rejects at once.
 */
interface FileOpener {
  open(address: string, type: string, answer: { success: () => void; error: (error: unknown) => void }): void;
}

/** Opens a file in the phone's app for its type. */
export const FileOpenerPlugin = {
  open: (address: string, type: string) =>
    new Promise<void>((success, error) => {
      const opener = (window.cordova?.['plugins'] as { fileOpener2?: FileOpener } | undefined)?.fileOpener2;
      if (opener) opener.open(address, type, { success, error });
      else error(new Error('No app for files on this device'));
    }),
};
