import { HttpContextToken } from '@angular/common/http';
import type { Remembered } from './http-cache.service';
import type { Schema } from './schema';

/** How one request is handled. */
export interface RequestOptions<T = unknown> {
  /** Remembers the reply, for everybody or for this patient, which also decides when it is forgotten. */
  cache?: Remembered;
  /** The schema of the reply. */
  jsonSchema?: Schema<T>;
  /** The errors that open no central dialog, because the caller shows them: `true` for a refusal (403), "todo" for all errors. */
  manual?: boolean | 'todo';
  /**
   * A consultation may last longer than the session behind it. Its requests carry:
   *
   *     'llamada'   the proof from the call: no session token is sent, and the session's end changes nothing
   *     'sala'      the session's token: a room on the screen tells the patient itself that the session is over, or what was refused
   */
  proof?: 'llamada' | 'sala';
  /**
   * True for a POST that only reads, or that the app sends by itself. It changes nothing on the screen, and the patient has
   * nothing to repeat when it is lost.
   */
  background?: boolean;
  /** In milliseconds. The default is 60000. */
  timeout?: number;
  /** For a reply that is not JSON. The address must then be complete. */
  responseType?: 'blob' | 'arraybuffer' | 'text';
  /** For a server that is not ours: no base address, no token, no time-out and no central dialogs. */
  original?: boolean;
}

export const OPTIONS = new HttpContextToken<RequestOptions>(() => ({}));
