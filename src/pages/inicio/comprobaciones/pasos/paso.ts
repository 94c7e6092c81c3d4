import type { GlobalData } from '@core/session/global-data';

/** Something to settle after signing in. Each is made in the home page's injection context, so what it opens goes with that page. */
export interface Paso {
  toca(datos: GlobalData): boolean;
  /** Ends with the reason gone. Where it stays, as after a question without an answer, the chain waits for the next arrival. */
  atender(): Promise<unknown>;
}
