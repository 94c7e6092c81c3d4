/** What the page that holds the app tells it about its deployment. The phone app has no such page. */
export interface HostPage {
  /** The deployment's path, with its leading and closing "/". */
  basePath: string;
  zelkaUrl: string;
  zelkaClientId: string;
  appPublic: boolean;
  /** The outside meeting service: where guests get their token, and its library. */
  reuniones: string;
  reunionesScript: string;
  captchaScript: string;
}

declare global {
  interface Window {
    g_VLM?: Partial<HostPage>;
  }
}

export const hostPage = (): Partial<HostPage> | undefined => window.g_VLM;

/** The page shows its loading banner from the first moment; whoever has something better to show hides it. */
export function mostrarBanner(visible: boolean): void {
  const banner = document.getElementById('loading');
  // What `banner.js` has told of a failed start no longer holds.
  document.getElementById('loadingFallo')?.remove();
  if (banner) banner.style.display = visible ? '' : 'none';
}
