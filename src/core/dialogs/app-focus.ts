let giving = false;

/**
 * Runs code of the app that moves the focus, for example a closing window that gives it back, or a new step that begins at its
 * first field.
 */
export function giveFocus(move: () => void): void {
  giving = true;
  try {
    move();
  } finally {
    giving = false;
  }
}

/** The element that had the focus when the patient changed to another tab or app. It gets the focus again when they return. */
let kept: Element | null = null;

/** For a listener of `focus`, which the browser calls at once: true when the patient has entered the field themselves. */
export const focusedByPatient = () => !giving && document.activeElement !== kept;

/** Tells leaving the browser window from leaving a field. */
export function watchWindowFocus(): void {
  addEventListener('blur', () => (kept = document.activeElement));
  addEventListener('focusin', ({ target }) => {
    if (target !== kept) kept = null;
  });
}

/** The same as `giveFocus`, but waits until no dialog covers the page. */
export function giveFocusToPage(move: () => void): void {
  const dialog = document.querySelector('dialog[open]');
  if (dialog) dialog.addEventListener('close', () => giveFocusToPage(move), { once: true });
  else giveFocus(move);
}

/** The heading that a screen reader reads first. Null while the page has no heading, or does not show it. */
export function pageHeading(): HTMLElement | null {
  const heading = document.querySelector<HTMLElement>('main h1');
  if (!heading?.offsetParent) return null;
  heading.tabIndex = -1;
  return heading;
}

/** For each dialog, the element that had the focus when it opened. For a dialog over another dialog, also the elements before. */
const ways = new WeakMap<Element, readonly HTMLElement[]>();

export function openDialog(dialog: HTMLDialogElement): void {
  const here = document.activeElement as HTMLElement;
  ways.set(dialog, [here, ...(ways.get(here.closest('dialog')!) ?? [])]);
  dialog.showModal?.();
}

/**
 * The browser gives the focus back to the element that had it before, if the element still exists. Otherwise the focus would
 * go to the top of the document, so it goes to the element of the dialog before, or to the beginning of the page.
 */
export function closeDialog(dialog: HTMLDialogElement): void {
  giveFocus(() => {
    dialog.close?.();
    const lost = () => document.activeElement === document.body || dialog.contains(document.activeElement);
    for (const element of [...ways.get(dialog)!, pageHeading(), document.querySelector('main')]) {
      if (lost()) element?.focus({ preventScroll: true });
    }
  });
}

/**
 * Safari gives the focus to a text field, but not to a button, a link or a checkbox that is pressed. Then a menu would not
 * receive its keys, and a window would not know where to give the focus back. So the pressed element gets the focus here,
 * before any other listener runs.
 */
export function focusWhatIsPressed(): void {
  const { classList } = document.documentElement;
  const focus = ({ target, detail }: MouseEvent) => {
    // When Enter in a field presses the form's button, there is no mouse click, and the focus stays in the field.
    if (!detail) return;
    const pressed = (target as Element).closest<HTMLElement>('a[href], button, input, label, summary');
    const control = pressed instanceof HTMLLabelElement ? pressed.control : pressed;
    if (!control || control === document.activeElement) return;
    // A focus given by a script shows the keyboard's focus ring, which is useless after a press with the mouse.
    classList.add('pulsado');
    control.focus({ preventScroll: true });
  };
  addEventListener('click', focus, { capture: true });
  addEventListener('keydown', () => classList.remove('pulsado'), { capture: true });
}
