import { HttpContextToken } from '@angular/common/http';
import type { Remembered } from './http-cache.service';
import type { Schema } from './schema';

/** How one request is to be treated on its way. */
export interface RequestOptions<T = unknown> {
  /** Worth remembering, and for whom: that says what ends it. */
  cache?: Remembered;
  /** What the reply must look like. */
  jsonSchema?: Schema<T>;
  /** Which failures open no dialog, because the caller tells of them: `true` a refusal (403), "todo" every one. */
  manual?: boolean | 'todo';
  /**
   * A consultation outlasts the session behind it. What it sends carries:
   *
   *     'llamada'   the call's own proof: no session's token goes along, and neither the session nor its end has a say
   *     'sala'      the session's token; a room that has the screen tells itself that this is over, or what was refused
   */
  prueba?: 'llamada' | 'sala';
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
