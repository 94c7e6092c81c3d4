import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import { AppHttpClient } from '../../http/app-http-client';
import { I18nService } from '../../texts/i18n.service';
import { madridMidnight } from '../../texts/madrid';
import { dgpsInfoObj, type Dgp, type DgpInfo, type DgpsPorCodigo, type TomaPorCodigo } from './tomas.records';

const HORA = 3_600_000;

/** These operations use only some fields of a value. */
type Campos = Partial<Dgp>;
type PorCodigo = Record<string, Campos>;
type Dgps = Campos[] | PorCodigo;

/**
 * The measurements that the care team wants, and the preparation of values before they are sent. `limpiaDgps`,
 * `chequeaDgpsRepetir` and `chequeaTipoToma` also accept values by their code. No page uses that today.
 */
@Injectable({ providedIn: 'root' })
export class DgpsService {
  private readonly http = inject(AppHttpClient);
  private readonly i18nService = inject(I18nService);

  private readonly urlEndpoint = 'ConfiguracionUsuarioService.svc';

  /** The definitions by their code. */
  getDatosDgps() {
    return this.http
      .config({ jsonSchema: dgpsInfoObj })
      .get(`${this.urlEndpoint}/getObtenerDatosTelemonitorizacionPaciente`)
      .pipe(
        map(({ dgps }) => {
          this.setTranslationsDgps(dgps);
          return this.transformDgps(dgps);
        }),
      );
  }

  /** Values or definitions by their code. If a code repeats, the last one stays. */
  transformDgps = <T extends Dgp | DgpInfo>(dgps: readonly T[] | null | undefined): Record<string, T> =>
    Object.fromEntries((dgps ?? []).map((dgp) => [dgp.codigo, dgp]));

  setTranslationsDgps(dgps: readonly DgpInfo[]): void {
    for (const { nombre, mensajes } of dgps) {
      for (const texto of [nombre, ...(mensajes ?? []).map(({ mensaje }) => mensaje)]) this.i18nService.addTranslationsByLangKey(texto ?? {});
    }
  }

  /** The values of a reading, in the form in which they are changed or cancelled. */
  extraeDgps({ dgps, created }: Partial<TomaPorCodigo>): Dgp[] {
    const updated = Date.now();
    return Object.entries(dgps ?? {}).map(([codigo, { id, value }]) => ({ id: id ?? 0, value, codigo, updated, created }));
  }

  /** Removes empty values, including zeros. A null stays, because it deletes a stored value. */
  limpiaDgps = <T extends Dgps>(dgps: T): T => quitar(dgps, ({ value }) => value === '' || value === 0);

  /** Keeps only the values that must be measured again. In a map, values without an `id` stay too. */
  chequeaDgpsRepetir = <T extends Dgps>(dgps: T): T => quitar(dgps, ({ id }) => (Array.isArray(dgps) ? !(id! > 0) : id === 0));

  /** Sets the date of pending values. Values of a past day, and changes of earlier values, get a time one hour from now. */
  chequeaTipoToma<T extends Dgps>(dgps: T): T {
    const hoy = madridMidnight();
    for (const dgp of Object.values(dgps) as Campos[]) {
      if (dgp.tipoToma === 'P' || (dgp.tipoToma === 'C' && dgp.created! < hoy)) dgp.created = Date.now() + HORA;
    }
    return dgps;
  }

  /** The values that differ from the earlier ones with the same code. They are compared as numbers, so 120 equals "120". */
  chequeaCambios = (previos: PorCodigo, dgps: readonly Dgp[]) =>
    dgps.filter(({ codigo, value }) => codigo in previos && numero(value) !== numero(previos[codigo].value));

  combinarDgps = (destino: DgpsPorCodigo, origen: DgpsPorCodigo) => Object.assign(destino, origen);

  /** True when the server asks the patient to measure a value again. */
  repetirMedicion = ({ dgps }: { dgps?: Dgps }) => (Object.values(dgps ?? {}) as Campos[]).some(({ id }) => id! > 0);

  /** The patient may change a reading, and each of its values, for 24 hours after its last change. */
  enPlazo = ({ updated }: Pick<Dgp, 'updated'>) => !!updated && updated >= Date.now() - 24 * HORA;

  canEditDgps = <T extends PorCodigo>(dgps: T): T => {
    for (const dgp of Object.values(dgps)) dgp.canEdit = this.enPlazo(dgp);
    return dgps;
  };
}

/** Leaves values out. A list is copied, and a map is changed itself. */
function quitar<T extends Dgps>(dgps: T, sobra: (dgp: Campos) => boolean): T {
  if (Array.isArray(dgps)) return dgps.filter((dgp) => !sobra(dgp)) as T;
  for (const [codigo, dgp] of Object.entries(dgps)) if (sobra(dgp)) delete dgps[codigo];
  return dgps;
}

const numero = (value: Dgp['value']) => (value == null || value === '' ? null : Number(value));
