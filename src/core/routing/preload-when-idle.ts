import { computed, inject, Injectable } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Router, type PreloadingStrategy, type Route } from '@angular/router';
import { catchError, concatMap, distinct, EMPTY, first, map, of, shareReplay, Subject, switchMap, timer, type Observable } from 'rxjs';
import { GlobalService } from '../session/global.service';

/** The data of a page that has just opened comes before the scripts of others. */
const PAUSE = 300;

type Page = [route: Route, load: () => Observable<unknown>];

/**
 * Loads the other pages in the background, in the order of the routes. A browser has only a few connections, so the pages load
 * one after the other, and none begins while the patient waits for the page that they have opened.
 */
@Injectable({ providedIn: 'root' })
export class PreloadWhenIdle implements PreloadingStrategy {
  private readonly pages = new Subject<Page>();

  constructor() {
    const { currentNavigation } = inject(Router);
    const { setPacienteFinish } = inject(GlobalService);
    const idle$ = toObservable(computed(() => setPacienteFinish() && !currentNavigation())).pipe(
      switchMap((idle) => (idle ? timer(PAUSE).pipe(map(() => true)) : of(false))),
      shareReplay(1),
    );
    this.pages
      .pipe(
        // The router names all pages again after each navigation.
        distinct(([route]) => route),
        concatMap(([, load]) =>
          idle$.pipe(
            first(Boolean),
            switchMap(load),
            // A page that cannot be loaded now is loaded when the patient opens it.
            catchError(() => EMPTY),
          ),
        ),
      )
      .subscribe();
  }

  preload = (...page: Page) => {
    this.pages.next(page);
    return EMPTY;
  };
}
