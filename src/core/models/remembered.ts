import { finalize, of, ReplaySubject, share, tap, type Observable } from 'rxjs';

/**
 * A reply that is asked for once and kept until something makes it stale.
 *
 *     private readonly citas = new Remembered(() => this.citasService.getCitasVantea());
 *     this.citas.read().subscribe(…);
 *
 * Whoever reads during a request waits for the same one. What a request brings after `forget` or `change` reaches
 * its readers, but is not kept: it may belong to somebody else, or be older than the change.
 */
export class Remembered<T> {
  private kept: T | null = null;
  private running: Observable<T> | null = null;

  constructor(private readonly request: () => Observable<T>) {}

  get value(): T | null {
    return this.kept;
  }

  read(): Observable<T> {
    if (this.kept !== null) return of(this.kept);
    return (this.running ??= this.start());
  }

  /** Asks again; the old reply stays if this fails. */
  refresh(): Observable<T> {
    return (this.running = this.start());
  }

  /** Changes what is kept, if anything is. Readers keep the reply that they have. */
  change(change: (value: T) => T): void {
    this.running = null;
    if (this.kept !== null) this.kept = change(this.kept);
  }

  forget(): void {
    this.running = null;
    this.kept = null;
  }

  private start(): Observable<T> {
    const isCurrent = () => this.running === shared;
    const shared: Observable<T> = this.request().pipe(
      tap((value) => isCurrent() && (this.kept = value)),
      finalize(() => isCurrent() && (this.running = null)),
      share({ connector: () => new ReplaySubject(1) }),
    );
    return shared;
  }
}
