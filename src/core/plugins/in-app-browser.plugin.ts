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
  /** A page to read and come back from: on the phone it lies over the app, with its address and a toolbar; on the web it is a new window. */
  browse: (address: string): void =>
    InAppBrowserPlugin.open(address, '_blank', 'location=yes,clearcache=no,clearsessioncache=no,toolbar=yes,toolbarposition=top'),
  dial: (telephone: string): void => InAppBrowserPlugin.open('tel:' + telephone.replace(/\D/g, '')),
};
