import type { GlobalData } from '@core/session/global-data';

/** A check after the sign-in. Each is created in the home page's injection context, so its windows close with that page. */
export interface Paso {
  toca(datos: GlobalData): boolean;
  /**
   * Resolves when the check is done, and `toca` is then false. If `toca` stays true, for example after a question without an
   * answer, the other checks wait for the next arrival.
   */
  atender(): Promise<unknown>;
}
