import { BaseRouteReuseStrategy, type ActivatedRouteSnapshot } from '@angular/router';

/**
 * The shell stays, header and all, while the patient moves between its two sets of pages; both carry `reuse`. A page with `deUnSoloUso`
 * serves one address: with other parameters it is made anew, and nothing of the old one is left.
 */
export class CustomRouteReuseStrategy extends BaseRouteReuseStrategy {
  override shouldReuseRoute(future: ActivatedRouteSnapshot, current: ActivatedRouteSnapshot): boolean {
    const bothHave = (name: string) => !!future.routeConfig?.data?.[name] && !!current.routeConfig?.data?.[name];
    if (bothHave('deUnSoloUso') && JSON.stringify(future.params) !== JSON.stringify(current.params)) return false;
    return bothHave('reuse') || super.shouldReuseRoute(future, current);
  }
}
