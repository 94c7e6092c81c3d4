import { HttpContextToken } from '@angular/common/http';
import type { Remembered } from './http-cache.service';
import type { Schema } from './schema';

/** How one request is to be treated on its way. */
export interface RequestOptions<T = unknown> {
  /** Worth remembering, and for whom: that says what ends it. */
  cache?: Remembered;
  /** What the reply must look like. */
  jsonSchema?: Schema<T>;
  /** A 403 is the caller's affair, and opens no dialog. */
  manual?: boolean;
  /** No failure opens a dialog: all are the caller's affair. */
  silent?: boolean;
  /** A call's own proof is in it: it takes no session's token along, and neither the session nor its end has a say in it. */
  sinSesion?: boolean;
  /** Of a consultation, which outlasts the session behind it, and tells itself that this is over (401). */
  deSala?: boolean;
  /** A POST that only asks, or that the app sends of its own accord: it changes nothing on screen, and the patient has nothing to repeat when it is lost. */
  background?: boolean;
  /** Milliseconds; 60000 when not given. */
  timeout?: number;
  /** The reply is no JSON, and the address is complete. */
  responseType?: 'blob' | 'arraybuffer' | 'text';
  /** For a server that is not ours: no base address, no token, no time-out, no central dialogs. */
  original?: boolean;
}

export const OPTIONS = new HttpContextToken<RequestOptions>(() => ({}));
