import { inject, Injectable } from '@angular/core';
import { catchError, defaultIfEmpty, forkJoin, map, of, startWith, switchMap, type Observable } from 'rxjs';
import type { SolicitudPruebaVantea } from '@core/api/salud/informes.records';
import { InformesService } from '@core/api/salud/informes.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { PermisosService } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { createFromAnalitica, createFromSolicitud, createFromSolicitudEInforme, type FilaPrueba } from './fila-prueba';

/** Blood tests: the laboratory system sends them itself. */
const ANALITICA = 'ANALÍTICA';
const TIPO_ANALITICA = 111;

const FALLOS = [
  t('No se pudieron recuperar las pruebas complementarias. Inténtalo más tarde.'),
  t('No se pudieron recuperar las analíticas. Inténtalo más tarde.'),
];

/** The list, or the reason why it is missing: a failure, or a refusal that a central dialog has already told. */
const intentar = <T>(peticion: Observable<T[]>): Observable<T[] | 'fallo' | 'rechazo'> =>
  peticion.pipe(
    catchError(() => of('fallo' as const)),
    defaultIfEmpty('rechazo' as const),
  );
const lista = <T>(respuesta: T[] | string) => (typeof respuesta === 'string' ? [] : respuesta);
const ordenar = (filas: FilaPrueba[]) => filas.sort((a, b) => b.fecha - a.fecha);

/** Requests for tests, the latest first. Patients who may see them also get the results of the laboratory system. */
@Injectable({ providedIn: 'root' })
export class LecturaPruebas {
  private readonly informesService = inject(InformesService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly permisosService = inject(PermisosService);

  /**
   * Results from earlier years arrive after the rest. Fails when there is nothing to show because something could not be
   * read.
   * @param hayLista true when the page shows a list already: then only a complete list may replace it
   */
  leer(hayLista = false): Observable<FilaPrueba[]> {
    const ventanas = this.modalDialogService.ofPage();
    const conLaboratorio = this.permisosService.tiene('pravu_view');
    return forkJoin([
      intentar(this.informesService.getSolicitudesPruebasVanteaPaciente()),
      conLaboratorio ? intentar(this.informesService.getAnaliticasPRAVU()) : of([]),
    ]).pipe(
      switchMap((respuestas) => {
        const [solicitudes, analiticas] = respuestas;
        const fallidas = respuestas.filter((respuesta) => typeof respuesta === 'string');
        if (hayLista && fallidas.length) throw new Error('Not all could be read again');
        if (fallidas.length === 1 && fallidas[0] === 'fallo') void ventanas.avisar(FALLOS[respuestas.indexOf('fallo')]);
        const filas = ordenar([
          ...lista(solicitudes).flatMap(conLaboratorio ? informesSinAnaliticas : createFromSolicitud),
          ...lista(analiticas).map(createFromAnalitica),
        ]);
        const todas = conLaboratorio ? this.conHistorico(filas, hayLista) : of(filas);
        return todas.pipe(
          map((filas) => {
            if (!filas.length && fallidas.length) throw new Error('Nothing could be read');
            return filas;
          }),
        );
      }),
    );
  }

  /** Adds the results from earlier years. The other rows are useful without them, so a failure counts only when there are no other rows. */
  private conHistorico(filas: FilaPrueba[], hayLista: boolean): Observable<FilaPrueba[]> {
    const completas = intentar(this.informesService.getAnaliticasPRAVUHistorico()).pipe(
      map((pasadas) => {
        if ((hayLista || !filas.length) && typeof pasadas === 'string') throw new Error('Nothing could be read');
        return ordenar([...filas, ...lista(pasadas).map(createFromAnalitica)]);
      }),
    );
    return filas.length ? completas.pipe(startWith(filas)) : completas;
  }
}

/** A row for each report, except those of blood tests: the laboratory system sends them too. */
function informesSinAnaliticas(solicitud: SolicitudPruebaVantea): FilaPrueba[] {
  const pruebas = solicitud.listaPruebas ?? [];
  if (pruebas.length === 1 && pruebas[0].prueba === ANALITICA) return [];
  return (solicitud.listaInformes ?? [])
    .filter(({ tipoInforme }) => tipoInforme !== TIPO_ANALITICA)
    .map((informe) => createFromSolicitudEInforme(solicitud, informe));
}
