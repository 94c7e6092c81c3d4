import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { AppConstants } from '../config/app-constants';

const TOUCHES = ['mousemove', 'keydown', 'DOMMouseScroll', 'mousewheel', 'mousedown', 'touchstart', 'touchmove', 'scroll'];

/** Notices that nobody uses the app any more: first a warning that counts down, then the end. */
@Injectable({ providedIn: 'root' })
export class IdleService {
  readonly onIdleStart = new Subject<void>();
  /** Seconds left of the warning. */
  readonly onTimeoutWarning = new Subject<number>();
  readonly onTimeout = new Subject<void>();

  private lastTouch = 0;
  private warnedAt = 0;
  private timer: ReturnType<typeof setInterval> | undefined;

  isRunning = () => this.timer !== undefined;

  /** Starts anew, also when it runs already. */
  watch(): void {
    this.stop();
    this.touched();
    for (const name of TOUCHES) document.addEventListener(name, this.touch, { capture: true, passive: true });
    this.timer = setInterval(() => this.check(), 1000);
  }

  stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
    for (const name of TOUCHES) document.removeEventListener(name, this.touch, { capture: true });
  }

  /** Somebody is there, or something runs that they wait for. A device that slept too long wakes up to the end. */
  readonly touch = () => {
    const { timeIdle, timeTimeout } = AppConstants;
    if (this.isRunning() && Date.now() - this.lastTouch >= (timeIdle + timeTimeout) * 1000) this.end();
    else this.touched();
  };

  private touched(): void {
    this.lastTouch = Date.now();
    this.warnedAt = 0;
  }

  private end(): void {
    this.stop();
    this.onTimeout.next();
  }

  /** By the clock and not by counting: a browser slows the timers of a hidden page. */
  private check(): void {
    const now = Date.now();
    if (!this.warnedAt) {
      if (now - this.lastTouch < AppConstants.timeIdle * 1000) return;
      this.warnedAt = now;
      this.onIdleStart.next();
      return;
    }
    const left = AppConstants.timeTimeout - Math.floor((now - this.warnedAt) / 1000);
    if (left > 0) this.onTimeoutWarning.next(left);
    else this.end();
  }
}
