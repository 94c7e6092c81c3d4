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
    this.touch();
    for (const name of TOUCHES) document.addEventListener(name, this.touch, { capture: true, passive: true });
    this.timer = setInterval(() => this.check(), 1000);
  }

  stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
    for (const name of TOUCHES) document.removeEventListener(name, this.touch, { capture: true });
  }

  /** Somebody is there, or something runs that they wait for. */
  readonly touch = () => {
    this.lastTouch = Date.now();
    this.warnedAt = 0;
  };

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
    if (left > 0) {
      this.onTimeoutWarning.next(left);
    } else {
      this.stop();
      this.onTimeout.next();
    }
  }
}
