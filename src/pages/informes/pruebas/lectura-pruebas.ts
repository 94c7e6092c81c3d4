import { inject, Injectable } from '@angular/core';
import { catchError, defaultIfEmpty, forkJoin, map, of, startWith, switchMap, type Observable } from 'rxjs';
import type { SolicitudPruebaVantea } from '@core/api/salud/informes.records';
import { InformesService } from '@core/api/salud/informes.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { PermisosService } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { createFromAnalitica, createFromSolicitud, createFromSolicitudEInforme, type FilaPrueba } from './fila-prueba';

/** What the laboratory system brings by itself. */
const ANALITICA = 'ANALÍTICA';
const TIPO_ANALITICA = 111;

const FALLOS = [
  t('No se pudieron recuperar las pruebas complementarias. Inténtalo más tarde.'),
  t('No se pudieron recuperar las analíticas. Inténtalo más tarde.'),
];

/** The list, or why there is none: a failure, or a refusal that a central dialog has told already. */
const intentar = <T>(peticion: Observable<T[]>): Observable<T[] | 'fallo' | 'rechazo'> =>
  peticion.pipe(
    catchError(() => of('fallo' as const)),
    defaultIfEmpty('rechazo' as const),
  );
const lista = <T>(respuesta: T[] | string) => (typeof respuesta === 'string' ? [] : respuesta);
const ordenar = (filas: FilaPrueba[]) => filas.sort((a, b) => b.fecha - a.fecha);

/** Requests for tests and, for those who may see them, the results of the laboratory system: the latest first. */
@Injectable({ providedIn: 'root' })
export class LecturaPruebas {
  private readonly informesService = inject(InformesService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly permisosService = inject(PermisosService);

  /**
   * Past results come after the rest. Fails when there is nothing to show, and something could not be read.
   * @param hayLista one stands there already: only a whole one may take its place
   */
  leer(hayLista = false): Observable<FilaPrueba[]> {
    const ventanas = this.modalDialogService.dePagina();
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

  /** Without them the rest is still worth reading, so a failure counts only where there is no rest. */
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

/** A row for each report, but for those of blood tests: the laboratory has them too. */
function informesSinAnaliticas(solicitud: SolicitudPruebaVantea): FilaPrueba[] {
  const pruebas = solicitud.listaPruebas ?? [];
  if (pruebas.length === 1 && pruebas[0].prueba === ANALITICA) return [];
  return (solicitud.listaInformes ?? [])
    .filter(({ tipoInforme }) => tipoInforme !== TIPO_ANALITICA)
    .map((informe) => createFromSolicitudEInforme(solicitud, informe));
}
