import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import { AppHttpClient } from '../../http/app-http-client';
import { dgpsObj, toma, tomasObj, type Dgp, type Toma } from './tomas.records';

/** A reading to send. The keys are the codes of its values. */
type TomaEnviada = Pick<Toma, 'created'> & { dgps: Record<string, Partial<Dgp>> };

/** The readings of a patient whose care team follows them from a distance. */
@Injectable({ providedIn: 'root' })
export class TomasService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'GestionTomasService.svc';

  /** A page of readings, the newest first. */
  getListTomasPaciente(start: number, number: number) {
    return this.http
      .config({ jsonSchema: tomasObj })
      .get(`${this.urlEndpoint}/getListTomasPaciente?start=${start}&number=${number}&orderBy=&orderCriteria=`)
      .pipe(map(({ tomas }) => tomas ?? []));
  }

  getNumeroTomasListPaciente() {
    return this.http.config().get<number>(`${this.urlEndpoint}/getNumeroListTomasPaciente`);
  }

  /** The latest values of today. */
  getTomaPaciente() {
    return this.http.config().get<Toma | null>(`${this.urlEndpoint}/getTomaPaciente`);
  }

  /** The values that the patient must still measure again. */
  getDgpsPendientesPaciente() {
    return this.http
      .config()
      .get<Pick<Toma, 'dgps'> | null>(`${this.urlEndpoint}/getDgpsPendientesPaciente`)
      .pipe(map((respuesta) => respuesta?.dgps ?? []));
  }

  setTomaPacienteHoy({ dgps, created }: TomaEnviada) {
    return this.guardar('setTomaPacienteHoy', valores(dgps), created);
  }

  /** A reading of a past day. */
  setTomaPacienteAnterior({ dgps, created }: TomaEnviada) {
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
      .post<Pick<Toma, 'dgps'> | null>(`${this.urlEndpoint}/anularDgpsPaciente`, { dgps })
      .pipe(map((respuesta) => respuesta?.dgps ?? []));
  }

  private guardar(operacion: string, dgps: readonly Dgp[], created?: Toma['created']) {
    return this.http.config({ jsonSchema: toma }).post(`${this.urlEndpoint}/${operacion}`, { toma: { created, updated: Date.now(), dgps } });
  }
}

const valores = (dgps: TomaEnviada['dgps']): Dgp[] => Object.entries(dgps).map(([codigo, dgp]) => ({ ...dgp, codigo }));
