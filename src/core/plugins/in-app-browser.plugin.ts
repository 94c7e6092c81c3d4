interface InAppBrowser {
  open(address: string, target: string, options?: string): unknown;
}

/** Opens an address outside the app: "_system" in the device's browser, "_blank" in a window of its own. */
export const InAppBrowserPlugin = {
  open(address: string, target: '_system' | '_blank' = '_system', options = 'location=no'): void {
    const plugin = window.cordova?.['InAppBrowser'] as InAppBrowser | undefined;
    if (plugin) plugin.open(address, target, options);
    else window.open(address, '_blank', 'noopener');
  },
  dial: (telephone: string): void => InAppBrowserPlugin.open('tel:' + telephone.replace(/\D/g, '')),
};
