/*
 * Imitates a swipe with two synthetic events sent straight to the element, with no touchmove
 * between them.
 */
import type { Locator } from '@playwright/test';

/** Moves a finger sideways over an element, and `down` pixels down. */
export const swipe = (target: Locator, from: number, to: number, down = 0) =>
  target.evaluate(
    (element, [x1, x2, y]) => {
      const touch = (clientX: number, clientY: number) => new Touch({ identifier: 1, target: element, clientX, clientY });
      element.dispatchEvent(new TouchEvent('touchstart', { bubbles: true, touches: [touch(x1, 100)] }));
      // With `down` 30, the finger goes from height 100 to 130.
      element.dispatchEvent(new TouchEvent('touchend', { bubbles: true, changedTouches: [touch(x2, 100 + y)] }));
    },
    [from, to, down],
  );
