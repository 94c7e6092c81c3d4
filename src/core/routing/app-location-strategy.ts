import { HashLocationStrategy, type LocationChangeListener } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { EnvService } from '../config/env.service';

/**
 * The phone app and the public site keep the route behind a "#". The signed-in site shows plain addresses
 * ("/Velmora/citas"), which the page's `<base>` completes; there the route stands in the history entry as well,
 * so that Back and Forward find it. At page load it is not read from there: the start decides where to go.
 */
@Injectable()
export class AppLocationStrategy extends HashLocationStrategy {
  private readonly envService = inject(EnvService);
  private moving = false;

  private readonly inHash = () => this.envService.isAppPublic() || this.envService.isPhoneApp();

  override path(includeHash?: boolean): string {
    return (this.moving && !this.inHash() && rutaGuardada()) || super.path(includeHash);
  }

  override prepareExternalUrl(internal: string): string {
    return this.inHash() ? '#' + internal : internal.slice(1);
  }

  override pushState(state: unknown, title: string, path: string, queryParams: string): void {
    super.pushState(this.conRuta(state, path, queryParams), title, path, queryParams);
  }

  override replaceState(state: unknown, title: string, path: string, queryParams: string): void {
    super.replaceState(this.conRuta(state, path, queryParams), title, path, queryParams);
  }

  override onPopState(listener: LocationChangeListener): void {
    super.onPopState((event) => {
      this.moving = true;
      listener(event);
    });
  }

  private conRuta(state: unknown, path: string, queryParams: string): object {
    return { ...(state as object), ruta: path + (queryParams ? `?${queryParams}` : '') };
  }
}

/** The route that the shown history entry belongs to; after a reload it is the page that the patient was on. */
export const rutaGuardada = (): string => (history.state as { ruta?: string } | null)?.ruta ?? '';
