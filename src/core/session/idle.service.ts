import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { AuthServiceJWT } from '../auth/auth-jwt.service';
import { AppConstants } from '../config/app-constants';

/** The last two also come from whoever dictates, or presses with a screen reader or a switch. The app itself moves the focus: that is no touch. */
const TOUCHES = ['mousemove', 'keydown', 'DOMMouseScroll', 'mousewheel', 'mousedown', 'touchstart', 'touchmove', 'scroll', 'input', 'click'];
/** Milliseconds between two notes of the last touch. */
const APUNTE = 10_000;

/**
 * Notices that nobody uses the app any more: first a warning that counts down, then the end. What counts is the clock: a browser slows
 * the timers of a hidden page, and a device that sleeps stops them. The last touch is kept with the token, and outlives the page.
 */
@Injectable({ providedIn: 'root' })
export class IdleService {
  readonly onIdleStart = new Subject<void>();
  /** Seconds left of the warning. */
  readonly onTimeoutWarning = new Subject<number>();
  readonly onTimeout = new Subject<void>();

  private readonly jwt = inject(AuthServiceJWT);
  private lastTouch = 0;
  private noted = 0;
  private warned = false;
  private timer: ReturnType<typeof setInterval> | undefined;

  isRunning = () => this.timer !== undefined;

  /** Nobody has touched the session of the stored token for longer than a session lasts. */
  leftAlone = () => secondsLeft(this.jwt.getLastTouch() ?? Date.now()) <= 0;

  /** Starts anew, also when it runs already. */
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

  /** Somebody is there, or something runs that they wait for. A device that slept too long wakes up to the end. */
  readonly touch = () => {
    if (!this.isRunning()) return;
    if (secondsLeft(this.lastTouch) <= 0) this.end();
    else this.touched();
  };

  /** A tab that had been put away shows nothing until the next second. */
  private readonly wake = () => this.check();

  private touched(): void {
    this.lastTouch = Date.now();
    this.warned = false;
    if (Math.abs(this.lastTouch - this.noted) < APUNTE) return;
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
