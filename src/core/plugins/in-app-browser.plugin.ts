interface InAppBrowser {
  open(address: string, target: string, options?: string): unknown;
}

/** Opens an address outside the app: "_system" in the device's browser, "_blank" in a separate window. */
export const InAppBrowserPlugin = {
  open(address: string, target: '_system' | '_blank' = '_system', options = 'location=no'): void {
    const plugin = window.cordova?.['InAppBrowser'] as InAppBrowser | undefined;
    if (plugin) plugin.open(address, target, options);
    else window.open(address, '_blank', 'noopener');
  },
  /**
   * Opens a page that the patient reads and then leaves again. On the phone, it covers the app and shows its address and a
   * toolbar. On the web, it is a new window.
   */
  browse: (address: string): void =>
    InAppBrowserPlugin.open(address, '_blank', 'location=yes,clearcache=no,clearsessioncache=no,toolbar=yes,toolbarposition=top'),
  dial: (telephone: string): void => InAppBrowserPlugin.open('tel:' + telephone.replace(/\D/g, '')),
};
