import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import { AppHttpClient } from '../../http/app-http-client';
import { dgpsObj, toma, tomasObj, type Dgp, type DgpsPorCodigo, type Toma, type TomaPorCodigo } from './tomas.records';

/** Readings of a patient who is followed from a distance. */
@Injectable({ providedIn: 'root' })
export class TomasService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'GestionTomasService.svc';

  /** A page of readings, the newest first. */
  getListTomasPaciente(start: number, number: number) {
    return this.http
      .config({ jsonSchema: tomasObj })
      .get(`${this.urlEndpoint}/getListTomasPaciente?start=${start}&number=${number}&orderBy=&orderCriteria=`)
      .pipe(map(({ tomas }) => tomas));
  }

  getNumeroTomasListPaciente() {
    return this.http.config().get<number>(`${this.urlEndpoint}/getNumeroListTomasPaciente`);
  }

  /** The latest values of today. */
  getTomaPaciente() {
    return this.http.config().get<Toma>(`${this.urlEndpoint}/getTomaPaciente`);
  }

  /** What the patient still has to measure again. */
  getDgpsPendientesPaciente() {
    return this.http
      .config()
      .get<{ dgps: Dgp[] }>(`${this.urlEndpoint}/getDgpsPendientesPaciente`)
      .pipe(map(({ dgps }) => dgps));
  }

  setTomaPacienteHoy({ dgps, created }: TomaPorCodigo) {
    return this.guardar('setTomaPacienteHoy', valores(dgps), created);
  }

  /** A reading of a past day. */
  setTomaPacienteAnterior({ dgps, created }: TomaPorCodigo) {
    return this.guardar('setTomaPacientePasada', valores(dgps), created);
  }

  setDgpsPendientes(dgps: readonly Dgp[]) {
    const updated = Date.now();
    return this.guardar(
      'setTomaPacienteHoy',
      dgps.map((dgp) => ({ ...dgp, updated })),
    );
  }

  modificarTomaPaciente(dgps: readonly Dgp[]) {
    return this.http.config({ jsonSchema: dgpsObj }).post(`${this.urlEndpoint}/modificarDgpsPaciente`, { dgps });
  }

  anularTomaPaciente(dgps: readonly Dgp[]) {
    return this.http
      .config()
      .post<{ dgps: Dgp[] }>(`${this.urlEndpoint}/anularDgpsPaciente`, { dgps })
      .pipe(map(({ dgps }) => dgps));
  }

  private guardar(operacion: string, dgps: readonly Dgp[], created?: Toma['created']) {
    return this.http.config({ jsonSchema: toma }).post(`${this.urlEndpoint}/${operacion}`, { toma: { created, updated: Date.now(), dgps } });
  }
}

const valores = (dgps: DgpsPorCodigo): Dgp[] => Object.entries(dgps).map(([codigo, dgp]) => ({ ...dgp, codigo }));
