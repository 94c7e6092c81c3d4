/**
 * Wraps the plugin's print call in a promise that resolves without a value once `done` runs.
 */
interface Printer {
  print(html: string, options: { name: string }, done: () => void): void;
}

/** Prints on the phone. */
export const PrinterPlugin = {
  print: (html: string, name: string) =>
    new Promise<void>((resolve) => (window.cordova!['plugins'] as { printer: Printer }).printer.print(html, { name }, () => resolve())),
};
