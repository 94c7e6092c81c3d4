import { ApplicationRef, DestroyRef, inject, Injectable } from '@angular/core';

/**
 * Two taps within these milliseconds and pixels are a double tap, because not every phone counts taps as a mouse counts
 * clicks. Two keys within the same time belong to the same typing.
 */
const [TIME, DISTANCE] = [500, 40];

/** While the patient holds one of these keys, the device presses it again and again. Other keys move or delete, and may repeat. */
const PRESSING = ['Enter', ' ', 'Escape'];

/**
 * Matches a control that a press has opened or chosen. The list of suggestions under a field is left out: it opens by itself,
 * and a double press in the field selects a word.
 */
const ON = 'button[aria-expanded=true],[aria-pressed=true],[open]>summary,:checked';

interface Press {
  x: number;
  y: number;
  time: number;
}

/**
 * The second press of a double press, by mouse or finger, reaches the page only while the control of the first press is still
 * in its place and still does the same. So the second press never acts on a window that has just opened, on what was below a
 * closed window, or on the next step or page. It also never closes what the first press has opened. "Next month" can still be
 * pressed as fast as the patient likes.
 *
 * A key acts only once, however long it is held, except where it writes or scrolls. When a window opens while the patient
 * types, their next space does not press its button.
 */
@Injectable({ providedIn: 'root' })
export class DoublePress {
  private readonly appRef = inject(ApplicationRef);
  private readonly destroyRef = inject(DestroyRef);
  private byMouse = true;
  private last?: Press;
  /** The last press that reached the page, and its control. */
  private first?: Press & { control: Element | null; state: string };
  private repeated = false;
  /** True when this press would close what the first press has opened. */
  private undoes = false;
  /** The control on which the current key went down. */
  private held: Element | null = null;
  /** The time of the last typed letter, and its field. */
  private typed?: { field: Element; time: number };

  watch(): void {
    const listeners = new AbortController();
    const options = { capture: true, signal: listeners.signal };
    addEventListener('pointerdown', ({ pointerType }) => (this.byMouse = pointerType === 'mouse'), options);
    // A tap also sends these two events, when the finger leaves the screen. A scrolling finger does not.
    addEventListener('mousedown', (event) => this.press(event), options);
    addEventListener('click', (event) => event.detail && this.repeated && this.stopIfChanged(event), options);
    addEventListener('keydown', (event) => (this.typesOn(event) ? stop(event) : PRESSING.includes(event.key) && this.key(event)), options);
    this.destroyRef.onDestroy(() => listeners.abort());
  }

  /** For a control that stays in its place, but must ignore the rest of this press. */
  spend(): void {
    if (this.first) this.first.control = null;
    this.held = null;
  }

  private typesOn({ key, target, timeStamp }: KeyboardEvent): boolean {
    const { typed } = this;
    const control = target as Element;
    const typesOn = !!typed && timeStamp - typed.time < TIME && control.closest('dialog')?.contains(typed.field) === false;
    if (typesOn) typed.time = timeStamp;
    // A password manager sends a key event without a key.
    else this.typed = key?.length === 1 && control.matches('input, textarea') ? { field: control, time: timeStamp } : undefined;
    return typesOn;
  }

  private key(event: KeyboardEvent): void {
    if (!event.repeat) {
      this.held = event.target as Element;
      return;
    }
    this.appRef.tick();
    // Escape writes nothing. A held Escape in a list of options would also close the window.
    const writes = event.key !== 'Escape' && this.held === document.activeElement;
    if (writes && this.held?.matches('a, button, summary') === false) return;
    this.held = null;
    stop(event);
  }

  private press(event: MouseEvent): void {
    this.typed = undefined;
    const press = { x: event.clientX, y: event.clientY, time: event.timeStamp };
    this.repeated = this.byMouse ? event.detail > 1 : !!this.last && isDoubleTap(this.last, press);
    this.last = press;
    const target = event.target as Element;
    const control = target.closest('a, button, label, summary') ?? target;
    if (this.repeated) {
      // On a busy device, the second press can arrive before the result of the first press is drawn.
      this.appRef.tick();
      const { first } = this;
      // A patient who keeps pressing wants the control to open and to close.
      this.undoes =
        !!first?.control &&
        ownerOf(first.control) === ownerOf(control) &&
        press.time - first.time < 2 * TIME &&
        stateOf(first.control) !== first.state;
      if (this.stopIfChanged(event)) return;
    }
    this.first = { ...press, control, state: stateOf(control) };
  }

  private stopIfChanged(event: Event): boolean {
    const { first } = this;
    if (!first || (!this.undoes && first.control?.contains(document.elementFromPoint(first.x, first.y)))) return false;
    stop(event);
    return true;
  }
}

/** A checkbox and its label count as one control. */
const ownerOf = (control: Element) => (control as HTMLLabelElement).control ?? control;

/** The name is part of the state, because "Editar" may have become "Cancelar". */
const stateOf = (control: Element) => ownerOf(control).matches(ON) + control.getAttribute('aria-label')!;

function stop(event: Event): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}

const isDoubleTap = (a: Press, b: Press) => b.time - a.time < TIME && Math.hypot(b.x - a.x, b.y - a.y) < DISTANCE;
