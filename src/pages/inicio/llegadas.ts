import { NavigationEnd, NavigationSkipped, type Router } from '@angular/router';
import { filter } from 'rxjs';

/** Emits when the patient arrives at a page, also when that page is already open. */
export const llegadas = (router: Router) =>
  router.events.pipe(filter((event) => event instanceof NavigationEnd || event instanceof NavigationSkipped));
