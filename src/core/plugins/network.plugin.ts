/** The phone's network. */
export const NetworkPlugin = {
  onConnect: (listener: () => void) => document.addEventListener('online', listener),
  onDisconnect: (listener: () => void) => document.addEventListener('offline', listener),
  /** Some phones say "none" without a network, others no longer know. */
  isGone: () => ['none', 'unknown'].includes((navigator as { connection?: { type?: string } }).connection?.type ?? ''),
};
