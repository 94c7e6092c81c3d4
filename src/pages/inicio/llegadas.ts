import { NavigationEnd, NavigationSkipped, type Router } from '@angular/router';
import { filter } from 'rxjs';

/** The patient is led to a page, or back to the one that is there. */
export const llegadas = (router: Router) =>
  router.events.pipe(filter((event) => event instanceof NavigationEnd || event instanceof NavigationSkipped));
