import { inject } from '@angular/core';
import { finalize, of, ReplaySubject, share, tap, type Observable } from 'rxjs';
import { PersonScope } from '../auth/person-scope';

/**
 * A reply that is asked for once and kept until something makes it stale, or somebody else is on screen.
 *
 *     private readonly citas = new Remembered(() => this.citasService.getCitasVantea());
 *     this.citas.read().subscribe(…);
 *
 * Whoever reads during a request waits for the same one. What a request brings after `forget` or `change` reaches
 * its readers, but is not kept: it may be older than the change.
 */
export class Remembered<T> {
  private readonly memory = inject(PersonScope).own((): { kept: T | null; running: Observable<T> | null } => ({ kept: null, running: null }));

  constructor(private readonly request: () => Observable<T>) {}

  get value(): T | null {
    return this.memory().kept;
  }

  /** @param request in place of the usual one, should one be needed */
  read(request = this.request): Observable<T> {
    const { kept, running } = this.memory();
    return kept !== null ? of(kept) : (running ?? this.refresh(request));
  }

  /** Changes what is kept, if anything is. Readers keep the reply that they have. */
  change(change: (value: T) => T | null): void {
    const memory = this.memory();
    memory.running = null;
    if (memory.kept !== null) memory.kept = change(memory.kept);
  }

  forget(): void {
    this.change(() => null);
  }

  /** Asks again; the old reply stays if this fails. */
  refresh(request = this.request): Observable<T> {
    const memory = this.memory();
    const isCurrent = () => memory.running === shared;
    const shared: Observable<T> = request().pipe(
      tap((value) => isCurrent() && (memory.kept = value)),
      finalize(() => isCurrent() && (memory.running = null)),
      share({ connector: () => new ReplaySubject(1) }),
    );
    return (memory.running = shared);
  }
}
