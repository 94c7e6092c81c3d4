import { BaseRouteReuseStrategy, type ActivatedRouteSnapshot } from '@angular/router';

/** The shell stays, header and all, while the patient moves between its two sets of pages; both carry `reuse`. */
export class CustomRouteReuseStrategy extends BaseRouteReuseStrategy {
  override shouldReuseRoute(future: ActivatedRouteSnapshot, current: ActivatedRouteSnapshot): boolean {
    const bothReuse = !!future.routeConfig?.data?.['reuse'] && !!current.routeConfig?.data?.['reuse'];
    return bothReuse || super.shouldReuseRoute(future, current);
  }
}
