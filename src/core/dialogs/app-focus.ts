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

/** For a listener of `focus`, which the browser calls at once: whether the patient has entered the field themselves. */
export const focusedByPatient = () => !giving;
