import { Injectable } from '@angular/core';

const KEY = 'encargo';
/** A consultation, or the kind of a notice whose page is wanted. */
const ENCARGOS = /^\?accion=videoconsulta&|[?&]notif=/;
const DEL_SERVIDOR_DE_IDENTIDAD = /[?&](code|state|error)=/;

/**
 * What was asked for by the link that opened the app. Who has to sign in first comes back from the identity server at another address,
 * so the tab keeps it on the way, and gives it out once.
 */
@Injectable({ providedIn: 'root' })
export class EncargoService {
  /** The link's query; empty without such a wish. */
  readonly query = recoger();
  private pendiente = this.query;

  /** Somebody has come in, and it was theirs. */
  entregar(): void {
    this.pendiente = '';
  }

  /** The page leaves for the identity server. */
  guardar(): void {
    if (this.pendiente) sessionStorage.setItem(KEY, this.pendiente);
  }
}

function recoger(): string {
  const guardado = sessionStorage.getItem(KEY) ?? '';
  sessionStorage.removeItem(KEY);
  const query = DEL_SERVIDOR_DE_IDENTIDAD.test(location.search) ? guardado : location.search;
  return ENCARGOS.test(query) ? query : '';
}
