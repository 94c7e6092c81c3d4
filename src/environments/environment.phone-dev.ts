import { comunes, type Environment } from './comunes';

/** For developing the phone app's pages in a browser, without a device. */
export const environment: Environment = { ...comunes, production: false, appType: 'web', ENV: 'phoneapp-dev', version: '(phoneapp-dev)' };
