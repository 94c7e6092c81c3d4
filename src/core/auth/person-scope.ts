import { Injectable, linkedSignal, signal, untracked, type WritableSignal } from '@angular/core';
import { Subject } from 'rxjs';

/** The stay of one person on screen: a logout or a switch ends it. What belongs to that person is declared through it. */
@Injectable({ providedIn: 'root' })
export class PersonScope {
  private readonly turn = signal(0);
  private readonly ends = new Subject<void>();

  /** For what must be closed or stopped, not only forgotten. */
  readonly ended$ = this.ends.asObservable();

  end(): void {
    this.turn.update((n) => n + 1);
    this.ends.next();
  }

  /** A signal that is back at its first value for the next person. */
  signal<T>(initial: () => T): WritableSignal<T> {
    return linkedSignal({ source: this.turn, computation: () => untracked(initial) });
  }

  /**
   * The same for an object that nothing draws, such as a cache: each person has their own. What a late reply puts into
   * the one that it took at its start is seen by nobody.
   */
  own<T>(create: () => T): () => T {
    const value = this.signal(create);
    return () => untracked(value);
  }

  /** True for as long as the person of this moment stays. */
  claim(): () => boolean {
    const turn = untracked(this.turn);
    return () => turn === untracked(this.turn);
  }
}
