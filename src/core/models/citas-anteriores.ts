import { catchError, map, merge, ReplaySubject, scan, throwError, type Observable } from 'rxjs';
import type { Cita } from '../api/citas/cita';

/** Past appointments of primary care, a page of them; the last page says so. */
export interface PaginaCitas {
  citas: Cita[];
  ultima: boolean;
}

/**
 * Past appointments of both systems, loaded once. Every reader gets what has arrived so far, then each growth of the list
 * to the end of the one load, which goes on when its readers leave. A load that failed or was refused is not kept.
 */
export class CitasAnteriores {
  private carga: Observable<Cita[]> | null = null;

  constructor(
    private readonly pedirVantea: () => Observable<PaginaCitas>,
    private readonly pedirHCI: () => Observable<Cita[]>,
  ) {}

  leer(): Observable<Cita[]> {
    return this.carga ?? this.cargar();
  }

  olvidar(): void {
    this.carga = null;
  }

  private cargar(): Observable<Cita[]> {
    const carga = new ReplaySubject<Cita[]>(1);
    const soltar = () => this.carga === carga && this.olvidar();
    this.carga = carga;
    let completa = false;
    this.juntar().subscribe({
      next: ({ vantea, hci, terminan }) => {
        completa = terminan === 2;
        carga.next([...vantea, ...hci]);
      },
      error: (codigo) => {
        soltar();
        carga.error(codigo);
      },
      // A refusal, or a switch of person, ends a request without a reply.
      complete: () => {
        if (!completa) soltar();
        carga.complete();
      },
    });
    return carga;
  }

  private juntar() {
    const vantea$ = this.pedirVantea().pipe(
      map(({ citas, ultima }) => ({ vantea: citas, hci: [] as Cita[], terminan: ultima ? 1 : 0 })),
      catchError(() => throwError(() => 'foundErrorCitasVantea')),
    );
    const hci$ = this.pedirHCI().pipe(
      map((citas) => ({ vantea: [] as Cita[], hci: citas, terminan: 1 })),
      catchError(() => throwError(() => 'foundErrorCitasHCI')),
    );
    return merge(vantea$, hci$).pipe(
      scan((antes, llega) => ({
        vantea: [...antes.vantea, ...llega.vantea],
        hci: [...antes.hci, ...llega.hci],
        terminan: antes.terminan + llega.terminan,
      })),
    );
  }
}
