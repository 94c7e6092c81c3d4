import { InAppBrowserPlugin } from '../plugins/in-app-browser.plugin';
import { parseUrl } from '../routing/parse-url';

/**
 * No link, from the app or from the server, replaces the phone app's own page. Pages, telephone numbers and mail addresses
 * open outside the app, and other links do nothing. Inside an element with `data-sobre-la-app`, a page opens in a window over
 * the app.
 * @param servidor the host for an address without one
 */
export function abrirEnlace(click: Event, servidor: string): void {
  const enlace = click.target instanceof Element ? click.target.closest('a[href], area[href]') : null;
  // The router's links, and links that ask a question first, are already handled.
  if (!enlace || click.defaultPrevented) return;
  click.preventDefault();
  const href = enlace.getAttribute('href')!.trim();
  if (!href || href.startsWith('#')) return;
  const destino = parseUrl(href, servidor)?.href ?? '';
  const sobreLaApp = destino.startsWith('http') && enlace.closest('[data-sobre-la-app]');
  if (/^(https?|tel|mailto):/.test(destino)) InAppBrowserPlugin.open(destino, sobreLaApp ? '_blank' : '_system');
}
