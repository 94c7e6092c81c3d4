import { comunes, type Environment } from './comunes';

/** The phone app's pages in a browser, without a device, for work on them. */
export const environment: Environment = { ...comunes, production: false, appType: 'web', ENV: 'phoneapp-dev', version: '(phoneapp-dev)' };
