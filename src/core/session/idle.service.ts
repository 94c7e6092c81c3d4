import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { AuthServiceJWT } from '../auth/auth-jwt.service';
import { AppConstants } from '../config/app-constants';

/**
 * The events of somebody who uses the app. `input` and `click` also come from dictation, a screen reader or a switch device. A
 * change of focus does not count, because the app itself moves the focus.
 */
const TOUCHES = ['mousemove', 'keydown', 'DOMMouseScroll', 'mousewheel', 'mousedown', 'touchstart', 'touchmove', 'scroll', 'input', 'click'];
/** The time between two saves of the last touch, in milliseconds. */
const SAVE_INTERVAL = 10_000;

/**
 * Detects that nobody uses the app any more. First a warning counts down, then the session ends. Only the clock counts,
 * because a browser slows the timers of a hidden page, and a sleeping device stops them. The last touch is stored with the
 * token, and is still known after the page has closed.
 */
@Injectable({ providedIn: 'root' })
export class IdleService {
  readonly onIdleStart = new Subject<void>();
  /** The remaining seconds of the warning. */
  readonly onTimeoutWarning = new Subject<number>();
  readonly onTimeout = new Subject<void>();

  private readonly jwt = inject(AuthServiceJWT);
  private lastTouch = 0;
  private noted = 0;
  private warned = false;
  private timer: ReturnType<typeof setInterval> | undefined;

  isRunning = () => this.timer !== undefined;

  /** True when nobody has used the session of the stored token for longer than a session lasts. */
  leftAlone = () => secondsLeft(this.jwt.getLastTouch() ?? Date.now()) <= 0;

  /** Starts from the beginning, even when it is already running. */
  watch(): void {
    this.stop();
    this.timer = setInterval(() => this.check(), 1000);
    this.noted = 0;
    this.touched();
    for (const name of TOUCHES) document.addEventListener(name, this.touch, { capture: true, passive: true });
    document.addEventListener('visibilitychange', this.wake);
  }

  stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
    for (const name of TOUCHES) document.removeEventListener(name, this.touch, { capture: true });
    document.removeEventListener('visibilitychange', this.wake);
  }

  /**
   * Called when somebody uses the app, or while they wait for something that is running. On a device that has slept too long,
   * this ends the session.
   */
  readonly touch = () => {
    if (!this.isRunning()) return;
    if (secondsLeft(this.lastTouch) <= 0) this.end();
    else this.touched();
  };

  /** A tab that returns from the background checks at once, and does not wait for the next second. */
  private readonly wake = () => this.check();

  private touched(): void {
    this.lastTouch = Date.now();
    this.warned = false;
    if (Math.abs(this.lastTouch - this.noted) < SAVE_INTERVAL) return;
    this.noted = this.lastTouch;
    this.jwt.touched(this.lastTouch);
  }

  private end(): void {
    this.stop();
    this.onTimeout.next();
  }

  private check(): void {
    const left = secondsLeft(this.lastTouch);
    if (left <= 0) return this.end();
    if (left > AppConstants.timeTimeout) return;
    if (this.warned) return this.onTimeoutWarning.next(left);
    this.warned = true;
    this.onIdleStart.next();
  }
}

const secondsLeft = (lastTouch: number) => AppConstants.timeIdle + AppConstants.timeTimeout - Math.floor((Date.now() - lastTouch) / 1000);
