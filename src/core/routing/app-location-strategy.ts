import { HashLocationStrategy, type LocationChangeListener } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { EnvService } from '../config/env.service';
import { PersonStay } from '../session/person-stay';

/**
 * The phone app and the public site keep the route behind a "#". The signed-in site shows plain addresses ("/Velmora/citas"),
 * which the page's `<base>` completes. There, the history entry also stores the route, so that Back and Forward find it. When
 * the page loads, the stored route is not used, because the start of the app decides where to go.
 */
@Injectable()
export class AppLocationStrategy extends HashLocationStrategy {
  private readonly envService = inject(EnvService);
  /** True once the current history entry is no longer the one with which the page was loaded. */
  private started = false;

  private readonly inHash = () => this.envService.isAppPublic() || this.envService.isPhoneApp();

  override path(includeHash?: boolean): string {
    const address = super.path(includeHash);
    return this.inHash() ? address : (this.started && historyData().ruta) || onlyPage(address);
  }

  override prepareExternalUrl(internal: string): string {
    return this.inHash() ? '#' + internal : internal.slice(1);
  }

  override pushState(state: unknown, title: string, path: string, queryParams: string): void {
    this.started = true;
    super.pushState(this.withRoute(state, path, queryParams), title, path, queryParams);
  }

  override replaceState(state: unknown, title: string, path: string, queryParams: string): void {
    this.started = true;
    super.replaceState(this.withRoute(state, path, queryParams), title, path, queryParams);
  }

  override onPopState(listener: LocationChangeListener): void {
    super.onPopState((event) => {
      this.started = true;
      this.replaceForeign();
      listener(event);
    });
  }

  /** A page that was opened for another person opens as the home page. An address that the patient typed has no `estancia`. */
  private replaceForeign(): void {
    const { estancia } = historyData();
    if (!this.inHash() && estancia !== undefined && estancia !== PersonStay.current()) this.replaceState(history.state, '', '/inicio', '');
  }

  private withRoute(state: unknown, path: string, queryParams: string): HistoryData {
    // The router stores there which page replaces one that could not be loaded, and would open the replacement again.
    return {
      ...(state as object),
      ɵrouterUrl: undefined,
      ruta: path + (queryParams ? `?${queryParams}` : ''),
      estancia: PersonStay.current(),
    } as HistoryData;
  }
}

/** The data of a history entry: its page, and the stay during which the page was opened. */
interface HistoryData {
  ruta?: string;
  estancia?: string | null;
}

const historyData = (): HistoryData => history.state ?? {};

/**
 * The page of an address that the app has not written itself. A stranger may have sent it as a link, so only plain names
 * count: pages show what follows them as Velmora's own words, and the video room switches the camera on.
 */
const onlyPage = (address: string) => /^(?!\/videoconsulta\b)(\/[\w-]+)+/.exec(address)?.[0] ?? '';

/**
 * The first page after the start. After a reload, it is the page from before, but only for the same person. In a new tab, it
 * is the page of the address. Pages for signing in are left out, but not the one for a first password, which needs a session.
 * @param fromAddress false for a patient to whom most pages are closed
 */
export function firstPage(fromAddress: boolean): string | undefined {
  const address = fromAddress ? onlyPage(location.pathname.slice(new URL('.', document.baseURI).pathname.length - 1)) : '';
  const { ruta = address, estancia = PersonStay.current() } = historyData();
  return ruta && estancia === PersonStay.current() && !/^\/(login|verificacion(?!\/telefono)|videoconsulta\/)/.test(ruta) ? ruta : undefined;
}
