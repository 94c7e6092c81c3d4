import { computed, inject, Injectable } from '@angular/core';
import { of, tap, type Observable } from 'rxjs';
import { DgpsService } from '@core/api/mediciones/dgps.service';
import type { Dgp, DgpInfo } from '@core/api/mediciones/tomas.records';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { esTensionHablada, falloValor, leerEscrito, leerNumero, redondear } from './valores';

/** The kinds of measurement that this patient makes, and how a value of each kind is written and checked. */
@Injectable({ providedIn: 'root' })
export class DefinicionesService {
  private readonly dgpsService = inject(DgpsService);
  private readonly globalService = inject(GlobalService);
  private readonly i18nService = inject(I18nService);

  /** The definitions, by their code. */
  readonly dgpsInfo = computed((): Partial<Record<string, DgpInfo>> => this.globalService.globalData().dgps);

  /** Reads the definitions at each visit to the list: the care team may add a kind or change a limit at any time. */
  leer(): Observable<unknown> {
    return this.dgpsService.getDatosDgps().pipe(tap((dgps) => this.globalService.update({ dgps })));
  }

  /** For a page with one reading. The patient usually comes from the list, which has read the definitions already. */
  getDatosDgps(): Observable<unknown> {
    return Object.keys(this.dgpsInfo()).length ? of(this.dgpsInfo()) : this.leer();
  }

  nombre = (codigo: string) => this.i18nService.pick(this.dgpsInfo()[codigo]?.nombre) || codigo;

  /** The value as the patient reads it. */
  texto = (codigo: string, valor: Dgp['value']) => redondear(valor, this.dgpsInfo()[codigo]);

  /** The same for a text that the patient has typed. */
  escrito = (codigo: string, texto = '') => this.texto(codigo, leerEscrito(texto, this.dgpsInfo()[codigo]));

  /** The value as a number, rounded as the patient reads it. With more decimals it could fall between two ranges, and count as normal. */
  numero = (codigo: string, valor: Dgp['value']) => leerNumero(this.texto(codigo, valor));

  fallo = (codigo: string, escrito: string) => falloValor(escrito, this.dgpsInfo()[codigo]);
  esTensionHablada = (codigo: string, escrito: string) => esTensionHablada(escrito, this.dgpsInfo()[codigo]);
}
