import { DE_SESION } from '../config/app-constants';
import { ESTANCIA } from '../session/estancia';
import { StorageService } from '../storage/storage.service';

/**
 * Loads the data that the app has stored. Everything else waits for it, so `main.ts` imports this file first, and the database
 * opens while the browser still reads the other files.
 */
export const memoria = StorageService.initializeStorage([...DE_SESION, ESTANCIA]);
