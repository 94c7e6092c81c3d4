import { comunes, type Environment } from './comunes';

/** The phone app of the stores. */
export const environment: Environment = { ...comunes, appType: 'phoneapp', ENV: 'phoneapp', version: '(phoneapp)' };
