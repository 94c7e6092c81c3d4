import { computed, inject, Injectable } from '@angular/core';
import { of, tap, type Observable } from 'rxjs';
import { DgpsService } from '@core/api/mediciones/dgps.service';
import type { Dgp, DgpInfo } from '@core/api/mediciones/tomas.records';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { falloValor, leerEscrito, leerNumero, redondear } from './valores';

/** The kinds that this patient measures, and how a value of each is written and judged. */
@Injectable({ providedIn: 'root' })
export class DefinicionesService {
  private readonly dgpsService = inject(DgpsService);
  private readonly globalService = inject(GlobalService);
  private readonly i18nService = inject(I18nService);

  /** By their code. */
  readonly dgpsInfo = computed((): Partial<Record<string, DgpInfo>> => this.globalService.globalData().dgps);

  /** The care team may ask for another kind, or widen a limit, at any time: each visit to the list asks the server. */
  leer(): Observable<unknown> {
    return this.dgpsService.getDatosDgps().pipe(tap((dgps) => this.globalService.cambiar({ dgps })));
  }

  /** For a page with one reading, which the list has led to as a rule. */
  getDatosDgps(): Observable<unknown> {
    return Object.keys(this.dgpsInfo()).length ? of(this.dgpsInfo()) : this.leer();
  }

  nombre = (codigo: string) => this.i18nService.elegir(this.dgpsInfo()[codigo]?.nombre) || codigo;

  /** As the patient reads it. */
  texto = (codigo: string, valor: Dgp['value']) => redondear(valor, this.dgpsInfo()[codigo]);

  /** The same for what the patient has typed. */
  escrito = (codigo: string, texto = '') => this.texto(codigo, leerEscrito(texto, this.dgpsInfo()[codigo]));

  /** The number that the patient reads: one with more decimals could fall between two ranges, and count as normal. */
  numero = (codigo: string, valor: Dgp['value']) => leerNumero(this.texto(codigo, valor));

  fallo = (codigo: string, escrito: string) => falloValor(escrito, this.dgpsInfo()[codigo]);
}
