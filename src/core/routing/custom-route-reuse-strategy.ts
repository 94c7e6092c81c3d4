import { BaseRouteReuseStrategy, type ActivatedRouteSnapshot } from '@angular/router';

/**
 * The header and the frame stay while the patient moves between the two sets of pages, because both routes have `reuse`. A
 * page with `deUnSoloUso` belongs to one address: with other parameters, it is created again, and no old data is left.
 */
export class CustomRouteReuseStrategy extends BaseRouteReuseStrategy {
  override shouldReuseRoute(future: ActivatedRouteSnapshot, current: ActivatedRouteSnapshot): boolean {
    const bothHave = (name: string) => !!future.routeConfig?.data?.[name] && !!current.routeConfig?.data?.[name];
    if (bothHave('deUnSoloUso') && JSON.stringify(future.params) !== JSON.stringify(current.params)) return false;
    return bothHave('reuse') || super.shouldReuseRoute(future, current);
  }
}
