interface ActionSheet {
  show(options: object, success: (button: number) => void, fail: (error: unknown) => void): void;
}

/** The phone's own list of choices. This is its dark theme on Android. */
const ANDROID_THEME = 2;

export const ActionSheetPlugin = {
  /** Resolves with the index of the chosen button, or -1 when the patient chose none. */
  show: (title: string, buttonLabels: readonly string[], cancelar: string) =>
    new Promise<number>((resolve, reject) => {
      const plugin = (window as { plugins?: { actionsheet?: ActionSheet } }).plugins?.actionsheet;
      const options = { title, buttonLabels, androidTheme: ANDROID_THEME, androidEnableCancelButton: true, addCancelButtonWithLabel: cancelar };
      // The plugin counts from 1, and the cancel button comes after the others.
      plugin?.show(options, (button) => resolve(button <= buttonLabels.length ? button - 1 : -1), reject);
    }),
};
