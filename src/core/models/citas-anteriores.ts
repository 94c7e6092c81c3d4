import { catchError, concat, defer, EMPTY, map, merge, scan, throwError, type Observable } from 'rxjs';
import type { Cita } from '../api/citas/cita';

/** One page of past appointments of primary care. `ultima` marks the last page. */
export interface PaginaCitas {
  citas: Cita[];
  ultima: boolean;
}

/**
 * The appointments that have arrived so far. When a request ends without a reply, because it was refused or another person is
 * on the screen, `completa` stays false.
 */
export interface CitasAnteriores {
  citas: Cita[];
  completa: boolean;
}

/**
 * The past appointments of both systems in one list, which grows with every reply. When one system fails, the appointments of
 * the other still arrive. Then the list fails with the code of the failed system, or without a code if both failed.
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
