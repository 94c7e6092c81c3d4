import { Injectable } from '@angular/core';

const KEY = 'encargo';
const DE = 'encargoDe';
/** A consultation, or the kind of a notice whose page is wanted. */
const ENCARGOS = /^\?accion=videoconsulta&|[?&]notif=/;
const DEL_SERVIDOR_DE_IDENTIDAD = /[?&](code|state|error)=/;
const OTRA_VEZ = '&otraVez';

type Kelnu = string | null | undefined;

/** Tells the people of a house apart, and names none of them. */
const marca = (kelnu: Kelnu) => String(Number(kelnu) % 997);

/**
 * What was asked for by the link that opened the app. Who has to sign in first comes back from the identity server at another address,
 * so the tab keeps it until somebody has come in. Whoever signs in after them wants something else.
 */
@Injectable({ providedIn: 'root' })
export class EncargoService {
  /** The link's query; empty without such a wish. */
  readonly query = recoger();
  private pendiente = this.query;
  /** Who has come in with it before. */
  private de = sessionStorage.getItem(DE);
  /** It was refused to whoever signed in before, who has read why. */
  readonly esOtraVez = this.query.endsWith(OTRA_VEZ);

  esDeOtro = (kelnu: Kelnu) => !!this.de && this.de !== marca(kelnu);

  /**
   * Somebody has come in, and it was theirs.
   * @param sigue it is not done yet: should the browser load the tab again, and the session be over by then, they find the way back to it
   */
  entregar(kelnu: Kelnu, sigue: boolean): void {
    this.de = marca(kelnu);
    if (sigue) this.guardar();
    else this.olvidar();
    this.pendiente = '';
  }

  /** Nothing in this tab asks for it any more. */
  olvidar(): void {
    sessionStorage.removeItem(KEY);
    sessionStorage.removeItem(DE);
  }

  /** It came to nothing, because the session has ended. */
  repetir(): void {
    this.pendiente = this.query;
  }

  /** Their next sign-in may bring what was missing. */
  dejarParaOtraVez(kelnu: Kelnu): void {
    this.de = marca(kelnu);
    this.pendiente = this.query.replace(OTRA_VEZ, '') + OTRA_VEZ;
  }

  /** The page leaves for the identity server. */
  guardar(): void {
    if (!this.pendiente) return;
    sessionStorage.setItem(KEY, this.pendiente);
    if (this.de) sessionStorage.setItem(DE, this.de);
  }
}

/** Whoever opens the site anew in the same tab wants something else. */
function recoger(): string {
  const [carga] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  const nuevo = ENCARGOS.test(location.search) ? location.search : '';
  const sigue = DEL_SERVIDOR_DE_IDENTIDAD.test(location.search) || carga?.type === 'reload';
  if (!nuevo && sigue) return sessionStorage.getItem(KEY) ?? '';
  for (const key of [KEY, DE]) sessionStorage.removeItem(key);
  return nuevo;
}
