import { catchError, map, merge, scan, throwError, type Observable } from 'rxjs';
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

/** The past appointments of both systems as one list, which grows with every reply. Fails with the code of the system that failed. */
export function juntarAnteriores(vantea$: Observable<PaginaCitas>, hci$: Observable<Cita[]>): Observable<CitasAnteriores> {
  return merge(
    vantea$.pipe(
      map(({ citas, ultima }) => ({ vantea: citas, hci: [] as Cita[], terminan: ultima ? 1 : 0 })),
      catchError(() => throwError(() => 'foundErrorCitasVantea')),
    ),
    hci$.pipe(
      map((citas) => ({ vantea: [] as Cita[], hci: citas, terminan: 1 })),
      catchError(() => throwError(() => 'foundErrorCitasHCI')),
    ),
  ).pipe(
    scan((antes, llega) => ({
      vantea: [...antes.vantea, ...llega.vantea],
      hci: [...antes.hci, ...llega.hci],
      terminan: antes.terminan + llega.terminan,
    })),
    map(({ vantea, hci, terminan }) => ({ citas: [...vantea, ...hci], completa: terminan === 2 })),
  );
}
