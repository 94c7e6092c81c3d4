import { afterEveryRender, inject } from '@angular/core';
import { EventType, Router } from '@angular/router';
import { giveFocusToPage, pageHeading } from '../dialogs/app-focus';
import { HttpCacheService } from '../http/http-cache.service';

/**
 * A new page begins at its top, and the focus goes to its heading, so that a screen reader tells the patient where they are.
 * The same happens when the patient chooses the open page again. On the first page, a screen reader begins at the top anyway.
 */
export function watchNewPages(): void {
  let isFirst = true;
  let awaited = false;
  // The element with the focus before: the menu that led to the page, or a link that disappears with its page.
  let from: Element | null;

  const begin = () => {
    // Some pages have a heading only after their data has arrived.
    if (!awaited || !pageHeading()) return;
    awaited = false;
    giveFocusToPage(() => {
      const main = document.querySelector('main')!;
      const here = document.activeElement!;
      // Otherwise, the page has set the focus itself, or the patient has already moved it.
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
