let giving = false;

/** Runs what moves the focus in the app's own name: a window that gives it back, a step that begins at its first field. */
export function giveFocus(move: () => void): void {
  giving = true;
  try {
    move();
  } finally {
    giving = false;
  }
}

/** Had the focus when the patient turned to another tab or app. It comes back with the window. */
let kept: Element | null = null;

/** For a listener of `focus`, which the browser calls at once: whether the patient has entered the field themselves. */
export const focusedByPatient = () => !giving && document.activeElement !== kept;

/** Tells a window that is left from a field that is. */
export function watchWindowFocus(): void {
  addEventListener('blur', () => (kept = document.activeElement));
  addEventListener('focusin', ({ target }) => {
    if (target !== kept) kept = null;
  });
}

/** The same as `giveFocus`, once no dialog lies over the page any more. */
export function giveFocusToPage(move: () => void): void {
  const dialog = document.querySelector('dialog[open]');
  if (dialog) dialog.addEventListener('close', () => giveFocusToPage(move), { once: true });
  else giveFocus(move);
}

/** What a screen reader is to tell of a page first; nothing while the page has none, or does not show it. */
export function pageHeading(): HTMLElement | null {
  const heading = document.querySelector<HTMLElement>('main h1');
  if (!heading?.offsetParent) return null;
  heading.tabIndex = -1;
  return heading;
}

/** For each dialog, where the patient was when it opened; and if that was in another one, where they had been before. */
const ways = new WeakMap<Element, readonly HTMLElement[]>();

export function openDialog(dialog: HTMLDialogElement): void {
  const here = document.activeElement as HTMLElement;
  ways.set(dialog, [here, ...(ways.get(here.closest('dialog')!) ?? [])]);
  dialog.showModal?.();
}

/**
 * The browser gives the focus back to where it was, if that is still there. Else it would fall to the top of the document, and
 * goes one window further back, or to the page's beginning.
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
 * Safari gives the focus to what is typed into, and not to a button, a link or a box that is pressed: a menu would not hear its
 * keys, nor a window know where to give the focus back. Here it gets it, before anything hears of the press.
 */
export function focusWhatIsPressed(): void {
  const { classList } = document.documentElement;
  const focus = ({ target, detail }: MouseEvent) => {
    // Enter in a field presses the button of its form, without the mouse: the focus stays in the field.
    if (!detail) return;
    const pressed = (target as Element).closest<HTMLElement>('a[href], button, input, label, summary');
    const control = pressed instanceof HTMLLabelElement ? pressed.control : pressed;
    if (!control || control === document.activeElement) return;
    // A focus that a script gives has the keyboard's ring, which nobody needs who has just pressed there.
    classList.add('pulsado');
    control.focus({ preventScroll: true });
  };
  addEventListener('click', focus, { capture: true });
  addEventListener('keydown', () => classList.remove('pulsado'), { capture: true });
}
