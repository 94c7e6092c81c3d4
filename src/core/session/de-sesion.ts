import { AppConstants } from '../config/app-constants';

/** What this tab keeps under these names belongs to one sign-in. */
export const KEYS = { estancia: 'estancia', representado: 'representado' };
export const DE_SESION = [AppConstants.keyTokenZELKA, AppConstants.keyUltimoToque, ...Object.values(KEYS)];
