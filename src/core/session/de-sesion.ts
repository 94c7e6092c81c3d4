import { AppConstants } from '../config/app-constants';

/** What this tab keeps under these names belongs to one sign-in. */
export const KEYS = { estancia: 'estancia', representado: 'representado', toque: 'ultimoToque' };
export const DE_SESION = [AppConstants.keyTokenZELKA, ...Object.values(KEYS)];
