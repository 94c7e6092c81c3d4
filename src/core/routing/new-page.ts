import { afterEveryRender, inject } from '@angular/core';
import { EventType, Router } from '@angular/router';
import { giveFocusToPage, pageHeading } from '../dialogs/app-focus';
import { HttpCacheService } from '../http/http-cache.service';

/**
 * A new page begins at its top for the eyes, and at its heading for whoever listens or has no mouse: a screen reader then tells where
 * they are. So does the open page, when it is chosen again. The first one is read from its beginning anyway.
 */
export function watchNewPages(): void {
  let isFirst = true;
  let awaited = false;
  // The menu that leads to the page, or a link that goes with its own.
  let from: Element | null;

  const begin = () => {
    // Some pages have a heading only once they know what to say.
    if (!awaited || !pageHeading()) return;
    awaited = false;
    giveFocusToPage(() => {
      const main = document.querySelector('main')!;
      const here = document.activeElement!;
      // Else the page has placed the focus itself, or the patient has gone on.
      if (here === document.body || here === main || (here === from && !main.contains(here))) pageHeading()?.focus({ preventScroll: true });
    });
  };
  afterEveryRender({ read: begin });

  inject(Router).events.subscribe(({ type }) => {
    if (type === EventType.NavigationStart) from = document.activeElement;
    if (type !== EventType.NavigationEnd) return;
    scrollTo(0, 0);
    awaited = !isFirst;
    isFirst = false;
  });
  inject(HttpCacheService).news$.subscribe((why) => {
    if (why !== 'asked') return;
    scrollTo(0, 0);
    from = document.activeElement;
    awaited = true;
    begin();
  });
}
