import { Injectable, linkedSignal, signal, untracked, type WritableSignal } from '@angular/core';
import { Subject } from 'rxjs';

/**
 * The time for which one person is on screen. A logout or a switch of person ends it. Declare everything that belongs to that
 * person through this class.
 */
@Injectable({ providedIn: 'root' })
export class PersonScope {
  private readonly turn = signal(0);
  private readonly ends = new Subject<void>();

  /** For things that must be closed or stopped, and not only forgotten. */
  readonly ended$ = this.ends.asObservable();

  end(): void {
    this.turn.update((n) => n + 1);
    this.ends.next();
  }

  /** A signal that returns to its first value for the next person. */
  signal<T>(initial: () => T): WritableSignal<T> {
    return linkedSignal({ source: this.turn, computation: () => untracked(initial) });
  }

  /**
   * The same for an object that no template reads, such as a cache: each person gets a new one. A late reply still writes
   * into the old object, where nobody sees it.
   */
  own<T>(create: () => T): () => T {
    const value = this.signal(create);
    return () => untracked(value);
  }

  /** Returns a function that is true while the current person stays on screen. */
  claim(): () => boolean {
    const turn = untracked(this.turn);
    return () => turn === untracked(this.turn);
  }
}
