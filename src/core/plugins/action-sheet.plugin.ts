interface ActionSheet {
  show(options: object, success: (button: number) => void, fail: (error: unknown) => void): void;
}

/** The phone's own list of choices, dark on Android. */
const TEMA_ANDROID = 2;

export const ActionSheetPlugin = {
  /** The chosen one's place in the list, from 0; -1 when the patient chose none. */
  show: (title: string, buttonLabels: readonly string[], cancelar: string) =>
    new Promise<number>((resolve, reject) => {
      const plugin = (window as { plugins?: { actionsheet?: ActionSheet } }).plugins?.actionsheet;
      const options = { title, buttonLabels, androidTheme: TEMA_ANDROID, androidEnableCancelButton: true, addCancelButtonWithLabel: cancelar };
      // Counted from 1; the button that cancels comes after the others.
      plugin?.show(options, (button) => resolve(button <= buttonLabels.length ? button - 1 : -1), reject);
    }),
};
