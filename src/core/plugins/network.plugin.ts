/** The phone's network. */
export const NetworkPlugin = {
  onConnect: (listener: () => void) => document.addEventListener('online', listener),
  onDisconnect: (listener: () => void) => document.addEventListener('offline', listener),
  /** Without a network, some phones report "none" and others "unknown". */
  isGone: () => ['none', 'unknown'].includes((navigator as { connection?: { type?: string } }).connection?.type ?? ''),
};
