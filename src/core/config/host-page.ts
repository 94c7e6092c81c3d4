/** The deployment's settings, from the page that contains the app. The phone app has no such page. */
export interface HostPage {
  /** The path of the deployment, with "/" at its start and its end. */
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

/** Shows or hides the loading banner. The page shows it from the first moment, and the code with the first content hides it. */
export function showBanner(visible: boolean): void {
  const banner = document.getElementById('loading');
  // Removes the message of `banner.js` about a failed start, because it is no longer true.
  document.getElementById('loadingFallo')?.remove();
  if (banner) banner.style.display = visible ? '' : 'none';
}
