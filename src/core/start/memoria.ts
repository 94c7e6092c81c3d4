import { DE_SESION } from '../config/app-constants';
import { ESTANCIA } from '../session/estancia';
import { StorageService } from '../storage/storage.service';

/** What the app kept across starts. All else waits for it, so `main.ts` imports this first: the database opens while the rest is still read. */
export const memoria = StorageService.initializeStorage([...DE_SESION, ESTANCIA]);
