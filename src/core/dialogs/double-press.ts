import { ApplicationRef, DestroyRef, inject, Injectable } from '@angular/core';

/**
 * Two taps within so many milliseconds and pixels are one double tap. Not every phone counts taps, as a mouse's are counted.
 * Two keys within that time are typed in one go.
 */
const [TIME, DISTANCE] = [500, 40];

/** While one of these is held, the device presses it again by itself. Any other key moves or deletes, and goes on. */
const PRESSING = ['Enter', ' ', 'Escape'];

/** What a press has opened or chosen. A list of suggestions opens by itself under its field, where a double press marks a word. */
const ON = 'button[aria-expanded=true],[aria-pressed=true],[open]>summary,:checked';

interface Press {
  x: number;
  y: number;
  time: number;
}

/**
 * The second press of a double press, by mouse or finger, reaches the page only while the control that took the first one
 * is still in its place, and still does the same. So it never acts on a window that has opened, on what lay under one that has
 * closed, on the next step or on the next page, nor does it close what the first has opened; "next month" can be pressed as
 * fast as one likes.
 *
 * A key presses once, however long it is held: only where it writes or scrolls, it goes on. Whoever is typing when a window
 * comes up does not answer it with their next space.
 */
@Injectable({ providedIn: 'root' })
export class DoublePress {
  private readonly appRef = inject(ApplicationRef);
  private readonly destroyRef = inject(DestroyRef);
  private byMouse = true;
  private last?: Press;
  /** The last press that reached the page, and the control that took it. */
  private first?: Press & { control: Element | null; state: string };
  private repeated = false;
  /** It would close what the first press has opened. */
  private undoes = false;
  /** Took the key that is down. */
  private held: Element | null = null;
  /** The last letter that was typed, and its field. */
  private typed?: { field: Element; time: number };

  watch(): void {
    const listeners = new AbortController();
    const options = { capture: true, signal: listeners.signal };
    addEventListener('pointerdown', ({ pointerType }) => (this.byMouse = pointerType === 'mouse'), options);
    // A tap sends these two as well, when the finger leaves; one that scrolls does not.
    addEventListener('mousedown', (event) => this.press(event), options);
    addEventListener('click', (event) => event.detail && this.repeated && this.stopIfChanged(event), options);
    addEventListener('keydown', (event) => (this.typesOn(event) ? stop(event) : PRESSING.includes(event.key) && this.key(event)), options);
    this.destroyRef.onDestroy(() => listeners.abort());
  }

  /** For a control that stays in its place, and is not to act again on the rest of this press. */
  spend(): void {
    if (this.first) this.first.control = null;
    this.held = null;
  }

  private typesOn({ key, target, timeStamp }: KeyboardEvent): boolean {
    const { typed } = this;
    const control = target as Element;
    const typesOn = !!typed && timeStamp - typed.time < TIME && control.closest('dialog')?.contains(typed.field) === false;
    if (typesOn) typed.time = timeStamp;
    // What fills in a password sends a key without a name.
    else this.typed = key?.length === 1 && control.matches('input, textarea') ? { field: control, time: timeStamp } : undefined;
    return typesOn;
  }

  private key(event: KeyboardEvent): void {
    if (!event.repeat) {
      this.held = event.target as Element;
      return;
    }
    this.appRef.tick();
    // Escape writes nothing: held in a list of options, it would go on to the window.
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
      // A busy device gets the second press before it has drawn what the first one did.
      this.appRef.tick();
      const { first } = this;
      // Whoever presses on and on wants it to open and to close.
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

/** A box and its label are one. */
const ownerOf = (control: Element) => (control as HTMLLabelElement).control ?? control;

/** "Editar" that has become "Cancelar" is told by its name. */
const stateOf = (control: Element) => ownerOf(control).matches(ON) + control.getAttribute('aria-label')!;

function stop(event: Event): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}

const isDoubleTap = (a: Press, b: Press) => b.time - a.time < TIME && Math.hypot(b.x - a.x, b.y - a.y) < DISTANCE;
