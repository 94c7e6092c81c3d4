import { InAppBrowserPlugin } from '../plugins/in-app-browser.plugin';
import { parseUrl } from '../routing/parse-url';

/**
 * No link, from the app or from the server, replaces the phone app's own page. Pages, telephone numbers and mail addresses
 * open outside the app, and other links do nothing. Inside an element with `data-sobre-la-app`, a page opens in a window over
 * the app.
 * @param server the host for an address without one
 */
export function openLink(click: Event, server: string): void {
  const link = click.target instanceof Element ? click.target.closest('a[href], area[href]') : null;
  // The router's links, and links that ask a question first, are already handled.
  if (!link || click.defaultPrevented) return;
  click.preventDefault();
  const href = link.getAttribute('href')!.trim();
  if (!href || href.startsWith('#')) return;
  const target = parseUrl(href, server)?.href ?? '';
  const overApp = target.startsWith('http') && link.closest('[data-sobre-la-app]');
  if (/^(https?|tel|mailto):/.test(target)) InAppBrowserPlugin.open(target, overApp ? '_blank' : '_system');
}
