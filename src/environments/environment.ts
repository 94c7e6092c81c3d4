import { comunes, type Environment } from './comunes';

/** The web sites, public and signed-in. */
export const environment: Environment = { ...comunes, appType: 'web', ENV: 'web', version: '1.0.0 (web)' };
