import { Injectable } from '@angular/core';

const KEY = 'encargo';
const DE = 'encargoDe';
/** The links that the app remembers: to a consultation, or to the page of a notice. */
const ENCARGOS = /^\?accion=videoconsulta&|[?&]notif=/;
const DEL_SERVIDOR_DE_IDENTIDAD = /[?&](code|state|error)=/;
/** Added to the query of a link that was refused to a patient, who has read why. */
const OTRA_VEZ = '&otraVez';

type Kelnu = string | null | undefined;

/** Tells the members of a family apart without storing their codes. */
const marca = (kelnu: Kelnu) => String(Number(kelnu) % 997);

/**
 * The link that opened the app. A patient who must first sign in returns from the identity server at another address. So the
 * tab keeps the link until somebody has signed in. It is then done, and the next person who signs in does not get it.
 */
@Injectable({ providedIn: 'root' })
export class EncargoService {
  /** The query of the link; empty when the app was opened in another way. */
  readonly query = recoger();
  private pendiente = this.query;
  /** The mark of the patient who has already signed in with this link. */
  private de = sessionStorage.getItem(DE);
  /**
   * True when the link was refused to the patient who signed in before, and they have read why. The state is kept as
   * `&otraVez` at the end of the query.
   */
  readonly esOtraVez = this.query.endsWith(OTRA_VEZ);

  esDeOtro = (kelnu: Kelnu) => !!this.de && this.de !== marca(kelnu);

  /**
   * Somebody has signed in, and has got the link.
   * @param sigue true when the link is not done yet. It is then still there if the browser reloads the tab after the end of
   * the session
   */
  entregar(kelnu: Kelnu, sigue: boolean): void {
    this.de = marca(kelnu);
    if (sigue) this.guardar();
    else this.olvidar();
    this.pendiente = '';
  }

  /** Deletes the link from this tab. */
  olvidar(): void {
    sessionStorage.removeItem(KEY);
    sessionStorage.removeItem(DE);
  }

  /** Keeps the link for the next sign-in, because the session has ended before it was done. */
  repetir(): void {
    this.pendiente = this.query;
  }

  /** Keeps the link for the patient's next sign-in, which may have the missing permission. `&otraVez` marks it. */
  dejarParaOtraVez(kelnu: Kelnu): void {
    this.de = marca(kelnu);
    this.pendiente = this.query.replace(OTRA_VEZ, '') + OTRA_VEZ;
  }

  /** Stores the link before the browser leaves for the identity server. */
  guardar(): void {
    if (!this.pendiente) return;
    sessionStorage.setItem(KEY, this.pendiente);
    if (this.de) sessionStorage.setItem(DE, this.de);
  }
}

/**
 * Reads the link from the address, or the stored one after a reload or a return from the identity server. A patient who opens
 * the site again in the same tab wants something else, so the stored link is then deleted.
 */
function recoger(): string {
  const [carga] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  const nuevo = ENCARGOS.test(location.search) ? location.search : '';
  const sigue = DEL_SERVIDOR_DE_IDENTIDAD.test(location.search) || carga?.type === 'reload';
  if (!nuevo && sigue) return sessionStorage.getItem(KEY) ?? '';
  for (const key of [KEY, DE]) sessionStorage.removeItem(key);
  return nuevo;
}
