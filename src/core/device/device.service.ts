import { Injectable } from '@angular/core';
import { ReplaySubject } from 'rxjs';

/** The phone the app runs on. Nothing of the device may be asked before `ready$`. */
@Injectable({ providedIn: 'root' })
export class DeviceService {
  private readonly ready = new ReplaySubject<true>(1);
  /** Tells once, also those who ask later. */
  readonly ready$ = this.ready.asObservable();

  init(): void {
    document.addEventListener('deviceready', () => {
      this.ready.next(true);
      this.ready.complete();
    });
  }
}
