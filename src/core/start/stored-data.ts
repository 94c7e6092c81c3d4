import { SESSION_KEYS } from '../config/app-constants';
import { STAY_KEY } from '../session/person-stay';
import { StorageService } from '../storage/storage.service';

/**
 * Loads the data that the app has stored. Everything else waits for it, so `main.ts` imports this file first, and the database
 * opens while the browser still reads the other files.
 */
export const storedData = StorageService.initializeStorage([...SESSION_KEYS, STAY_KEY]);
