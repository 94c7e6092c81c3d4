import { inject, Injectable } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import type { PreloadingStrategy, Route } from '@angular/router';
import { catchError, delay, EMPTY, filter, switchMap, take, type Observable } from 'rxjs';
import { GlobalService } from '../session/global.service';

/** Loads the other pages in the background, after the first page has had time to load. */
@Injectable({ providedIn: 'root' })
export class PreloadWhenIdle implements PreloadingStrategy {
  private readonly started$ = toObservable(inject(GlobalService).setPacienteFinish).pipe(filter(Boolean), take(1), delay(3_000));

  /** A page that cannot be loaded now is loaded when the patient opens it. */
  preload = (_route: Route, load: () => Observable<unknown>) =>
    this.started$.pipe(
      switchMap(load),
      catchError(() => EMPTY),
    );
}
