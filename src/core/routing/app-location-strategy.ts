import { HashLocationStrategy, type LocationChangeListener } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { EnvService } from '../config/env.service';
import { Estancia } from '../session/estancia';

/**
 * The phone app and the public site keep the route behind a "#". The signed-in site shows plain addresses
 * ("/Velmora/citas"), which the page's `<base>` completes; there the route stands in the history entry as well,
 * so that Back and Forward find it. At page load it is not read from there: the start decides where to go.
 */
@Injectable()
export class AppLocationStrategy extends HashLocationStrategy {
  private readonly envService = inject(EnvService);
  /** The entry at hand is not the one that the page was loaded with. */
  private started = false;

  private readonly inHash = () => this.envService.isAppPublic() || this.envService.isPhoneApp();

  override path(includeHash?: boolean): string {
    return (this.started && !this.inHash() && entrada().ruta) || super.path(includeHash);
  }

  override prepareExternalUrl(internal: string): string {
    return this.inHash() ? '#' + internal : internal.slice(1);
  }

  override pushState(state: unknown, title: string, path: string, queryParams: string): void {
    this.started = true;
    super.pushState(this.conRuta(state, path, queryParams), title, path, queryParams);
  }

  override replaceState(state: unknown, title: string, path: string, queryParams: string): void {
    this.started = true;
    super.replaceState(this.conRuta(state, path, queryParams), title, path, queryParams);
  }

  override onPopState(listener: LocationChangeListener): void {
    super.onPopState((event) => {
      this.started = true;
      this.vaciarAjena();
      listener(event);
    });
  }

  /** What was opened for somebody else on this screen opens for nobody after them. An address that was typed has no mark. */
  private vaciarAjena(): void {
    const { estancia } = entrada();
    if (!this.inHash() && estancia !== undefined && estancia !== Estancia.actual()) this.replaceState(history.state, '', '/inicio', '');
  }

  private conRuta(state: unknown, path: string, queryParams: string): Entrada {
    // The router notes there which page stands in for one that could not be fetched, and would open that again.
    return {
      ...(state as object),
      ɵrouterUrl: undefined,
      ruta: path + (queryParams ? `?${queryParams}` : ''),
      estancia: Estancia.actual(),
    } as Entrada;
  }
}

/** What a history entry holds: its page, and the stay in which that was opened. */
interface Entrada {
  ruta?: string;
  estancia?: string | null;
}

const entrada = (): Entrada => history.state ?? {};

/**
 * What a start opens: the page of before a reload, but only for the person for whom it was opened, or in a new tab that of its address.
 * None is itself a way in.
 */
export function primeraPagina(): string | undefined {
  const direccion = location.pathname.slice(new URL('.', document.baseURI).pathname.length - 1);
  const { ruta = direccion, estancia = Estancia.actual() } = entrada();
  return estancia === Estancia.actual() && !/^\/(login|verificacion|videoconsulta\/)/.test(ruta) ? ruta : undefined;
}
