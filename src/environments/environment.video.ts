import { comunes, type Environment } from './comunes';

/** The phone app that only opens the video room. */
export const environment: Environment = { ...comunes, appType: 'phoneapp', ENV: 'phoneapp-qxvideo', version: '(phoneapp-qxvideo)' };
