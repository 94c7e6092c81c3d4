import { catchError, concat, defer, EMPTY, map, merge, scan, throwError, type Observable } from 'rxjs';
import type { Cita } from '../api/citas/cita';

/** Past appointments of primary care, a page of them; the last page says so. */
export interface PaginaCitas {
  citas: Cita[];
  ultima: boolean;
}

/** What has arrived so far. A refusal, or a switch of person, ends a request without a reply: then it never gets `completa`. */
export interface CitasAnteriores {
  citas: Cita[];
  completa: boolean;
}

/**
 * The past appointments of both systems as one list, which grows with every reply. Where a system fails, those of the other still
 * arrive; then the list fails with the code of the system that did, or without one if both did.
 */
export function juntarAnteriores(vantea$: Observable<PaginaCitas>, hci$: Observable<Cita[]>): Observable<CitasAnteriores> {
  return defer(() => {
    const fallos: string[] = [];
    const apuntar = <T>(codigo: string) => catchError<T, typeof EMPTY>(() => (fallos.push(codigo), EMPTY));
    const llegadas$ = merge(
      vantea$.pipe(
        map(({ citas, ultima }) => ({ vantea: citas, hci: [] as Cita[], terminan: ultima ? 1 : 0 })),
        apuntar('foundErrorCitasVantea'),
      ),
      hci$.pipe(
        map((citas) => ({ vantea: [] as Cita[], hci: citas, terminan: 1 })),
        apuntar('foundErrorCitasHCI'),
      ),
    );
    return concat(
      llegadas$,
      defer(() => (fallos.length ? throwError(() => (fallos.length === 1 ? fallos[0] : undefined)) : EMPTY)),
    );
  }).pipe(
    scan((antes, llega) => ({
      vantea: [...antes.vantea, ...llega.vantea],
      hci: [...antes.hci, ...llega.hci],
      terminan: antes.terminan + llega.terminan,
    })),
    map(({ vantea, hci, terminan }) => ({ citas: [...vantea, ...hci], completa: terminan === 2 })),
  );
}
