import { BaseRouteReuseStrategy, type ActivatedRouteSnapshot } from '@angular/router';

/**
 * A frame with `reuse` stays while the patient moves between its pages. A page with `singleUse` belongs to one address: with
 * other parameters, it is created again, and no old data is left.
 */
export class CustomRouteReuseStrategy extends BaseRouteReuseStrategy {
  override shouldReuseRoute(future: ActivatedRouteSnapshot, current: ActivatedRouteSnapshot): boolean {
    const bothHave = (name: string) => !!future.routeConfig?.data?.[name] && !!current.routeConfig?.data?.[name];
    if (bothHave('singleUse') && JSON.stringify(future.params) !== JSON.stringify(current.params)) return false;
    return bothHave('reuse') || super.shouldReuseRoute(future, current);
  }
}
