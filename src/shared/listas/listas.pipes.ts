import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { I18nService } from '@core/texts/i18n.service';
import { StringUtils } from '../textos/string-utils';

/** Compares two texts, ignoring case and accents. */
export const mismoTexto = (a: unknown, b: unknown) => StringUtils.removeTildes(String(a ?? '')) === StringUtils.removeTildes(String(b ?? ''));

/**
 * `informes | filtroLista: 'servicio' : elegido : 'Todos los servicios'`: the records whose field has the chosen value,
 * ignoring case and accents. No value, or the label for all, keeps the whole list. No page uses this pipe today: pages choose
 * their rows in a `computed()`, and a `listado()` shows them.
 */
@Pipe({ name: 'filtroLista' })
@Injectable({ providedIn: 'root' })
export class FiltroListaPipe implements PipeTransform {
  private readonly i18n = inject(I18nService);

  transform<T>(lista: readonly T[] | null | undefined, campo: keyof T, elegido: unknown, todos?: string): readonly T[] {
    const sinFiltro = elegido == null || elegido === '' || (!!todos && (elegido === todos || elegido === this.i18n.translate(todos)));
    return sinFiltro ? (lista ?? []) : (lista ?? []).filter((item) => mismoTexto(item[campo], elegido));
  }
}

/** Groups records by a field. The groups have the order of their first records. */
@Pipe({ name: 'groupBy' })
@Injectable({ providedIn: 'root' })
export class GroupByPipe implements PipeTransform {
  transform<T, K extends keyof T>(lista: readonly T[] | null | undefined, campo: K): { key: T[K]; value: T[] }[] {
    const grupos = new Map<T[K], T[]>();
    for (const item of lista ?? []) grupos.set(item[campo], [...(grupos.get(item[campo]) ?? []), item]);
    return [...grupos].map(([key, value]) => ({ key, value }));
  }
}

/** `citas | paginacion: (pagina - 1) * porPagina : porPagina` */
@Pipe({ name: 'paginacion' })
@Injectable({ providedIn: 'root' })
export class PaginacionPipe implements PipeTransform {
  transform = <T>(lista: readonly T[] | null | undefined, start: number | string, count: number): T[] =>
    (lista ?? []).slice(Number(start), Number(start) + count);
}

@Pipe({ name: 'notEmptyObject' })
@Injectable({ providedIn: 'root' })
export class NotEmptyObjectPipe implements PipeTransform {
  transform = (record: object | null | undefined) => Object.keys(record ?? {}).length > 0;
}
