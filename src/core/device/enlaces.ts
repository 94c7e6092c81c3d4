import { InAppBrowserPlugin } from '../plugins/in-app-browser.plugin';
import { parseUrl } from '../routing/parse-url';

/**
 * No link takes the phone app's own page away, whoever wrote it: pages, numbers and mail addresses open outside, and
 * anything else does nothing. Inside an element marked `data-sobre-la-app`, a page opens in a window over the app.
 * @param servidor where an address without a host belongs
 */
export function abrirEnlace(click: Event, servidor: string): void {
  const enlace = click.target instanceof Element ? click.target.closest('a[href], area[href]') : null;
  // The router's links, and those that ask a question first, have been seen to.
  if (!enlace || click.defaultPrevented) return;
  click.preventDefault();
  const href = enlace.getAttribute('href')!.trim();
  if (!href || href.startsWith('#')) return;
  const destino = parseUrl(href, servidor)?.href ?? '';
  const sobreLaApp = destino.startsWith('http') && enlace.closest('[data-sobre-la-app]');
  if (/^(https?|tel|mailto):/.test(destino)) InAppBrowserPlugin.open(destino, sobreLaApp ? '_blank' : '_system');
}
