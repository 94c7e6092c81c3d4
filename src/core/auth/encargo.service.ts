import { Injectable } from '@angular/core';

const KEY = 'encargo';
/** A consultation, or the kind of a notice whose page is wanted. */
const ENCARGOS = /^\?accion=videoconsulta&|[?&]notif=/;
const DEL_SERVIDOR_DE_IDENTIDAD = /[?&](code|state|error)=/;
const OTRA_VEZ = '&otraVez';

/**
 * What was asked for by the link that opened the app. Who has to sign in first comes back from the identity server at another address,
 * so the tab keeps it until somebody has come in.
 */
@Injectable({ providedIn: 'root' })
export class EncargoService {
  /** The link's query; empty without such a wish. */
  readonly query = recoger();
  private pendiente = this.query;
  /** It was refused to whoever signed in before, who has read why. */
  readonly esOtraVez = this.query.endsWith(OTRA_VEZ);

  /** Somebody has come in, and it was theirs. */
  entregar(): void {
    this.pendiente = '';
    sessionStorage.removeItem(KEY);
  }

  /** It came to nothing, because the session has ended. */
  repetir(): void {
    this.pendiente = this.query;
  }

  /** The next sign-in may bring what was missing. */
  dejarParaOtraVez(): void {
    this.pendiente = this.query.replace(OTRA_VEZ, '') + OTRA_VEZ;
  }

  /** The page leaves for the identity server. */
  guardar(): void {
    if (this.pendiente) sessionStorage.setItem(KEY, this.pendiente);
  }
}

/** Whoever opens the site anew in the same tab wants something else. */
function recoger(): string {
  const [carga] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  if (ENCARGOS.test(location.search)) return location.search;
  if (DEL_SERVIDOR_DE_IDENTIDAD.test(location.search) || carga?.type === 'reload') return sessionStorage.getItem(KEY) ?? '';
  sessionStorage.removeItem(KEY);
  return '';
}
