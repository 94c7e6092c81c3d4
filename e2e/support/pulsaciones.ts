import type { Locator, Page } from '@playwright/test';

/** Milliseconds between the two presses. The browser counts the taps of the slow finger as two single ones, and some phones do so with all taps. */
const GAPS = { mouse: 150, finger: 150, 'slow finger': 450 };

export type Pointer = keyof typeof GAPS;
export const POINTERS = Object.keys(GAPS) as Pointer[];

interface Point {
  x: number;
  y: number;
}

/** The last press of each page. Presses carry their own times, so that the speed of the machine does not change what they are. */
const clocks = new WeakMap<Page, number>();

/** Presses the middle of an element, whatever is there at that moment. Each call is a gesture of its own. A finger needs `hasTouch`. */
export async function press(target: Locator, pointer: Pointer, times = 1): Promise<void> {
  await target.click({ trial: true });
  await pressAt(target.page(), pointer, Array(times).fill(await middle(target)));
}

/** Presses one element and the one below it, as fast as a double press, and so close together that two taps may look like one. */
export async function pressBoth(upper: Locator, lower: Locator, pointer: Pointer): Promise<void> {
  await upper.click({ trial: true });
  const [above, below] = [await middle(upper), await middle(lower)];
  await pressAt(upper.page(), pointer, [
    { ...above, y: above.y + 4 },
    { ...below, y: below.y - 4 },
  ]);
}

async function middle(target: Locator): Promise<Point> {
  const box = (await target.boundingBox())!;
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

async function pressAt(page: Page, pointer: Pointer, points: readonly Point[]): Promise<void> {
  const input = await page.context().newCDPSession(page);
  let time = Math.max(Date.now(), clocks.get(page) ?? 0) + 600;
  for (const [i, { x, y }] of points.entries()) {
    if (i) time += GAPS[pointer];
    const timestamp = time / 1000;
    if (pointer === 'mouse') {
      for (const type of ['mousePressed', 'mouseReleased'] as const) {
        await input.send('Input.dispatchMouseEvent', { type, x, y, button: 'left', clickCount: i + 1, timestamp });
      }
    } else {
      // A finger never touches the same point twice.
      await input.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: x + 3 * (i + 1), y }], timestamp });
      await input.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp: timestamp + 0.02 });
    }
  }
  clocks.set(page, time);
  // The page has handled the presses when it draws its next frame.
  await page.evaluate(() => new Promise(requestAnimationFrame));
  await input.detach();
}

export const pressTwice = (target: Locator, pointer: Pointer) => press(target, pointer, 2);

/** Holds a key for a second, as a slow hand does: after the first press the device repeats it by itself. */
export async function hold(page: Page, key: string): Promise<void> {
  for (let i = 0; i < 12; i++) {
    await page.keyboard.down(key);
    await page.waitForTimeout(i ? 30 : 300);
  }
  await page.keyboard.up(key);
}

/** Imitates Safari, which gives no focus to a pressed control without text: an element around it may get the focus, or nothing does. */
export const likeSafari = (page: Page) =>
  page.addInitScript(() => {
    const sinFoco = 'button, a, summary, label, input:is([type=radio], [type=checkbox])';
    addEventListener('mousedown', (event) => {
      const control = (event.target as Element).closest(sinFoco);
      if (!control) return;
      event.preventDefault();
      const alrededor = control.parentElement!.closest<HTMLElement>('[tabindex]');
      if (alrededor) alrededor.focus({ preventScroll: true });
      else (document.activeElement as HTMLElement | null)?.blur();
    });
  });
