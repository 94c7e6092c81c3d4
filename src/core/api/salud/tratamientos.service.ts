/*
 * Builds the GET requests for a patient's treatments and prescriptions, each with its own record
 * schema and the cache setting 'patient'. The methods share only the HTTP client and the service
 * name, keep no state and can be called in any order.
 */
import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../../http/app-http-client';
import { historialPrescripcionAmbulatoria, historico, prescripcionesAmbulatoria, tratamientos } from './tratamientos.records';

/** The patient's current and earlier medicines, from the pharmacy and from the hospital. */
@Injectable({ providedIn: 'root' })
export class TratamientosService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'HojaTratamientoService.svc';

  getTratamientosPaciente() {
    return this.http.config({ cache: 'patient', jsonSchema: tratamientos }).get(`${this.urlEndpoint}/getHojaTratamientoPaciente`);
  }

  getHistoricoPaciente() {
    return this.http.config({ cache: 'patient', jsonSchema: historico }).get(`${this.urlEndpoint}/getHistoricoMedicacion`);
  }

  /**
   * The server calls this operation Hospitalarias, not Ambulatorias, so its path can't be derived
   * from the method name.
   */
  getPrescripcionesAmbulatoriasActivas() {
    return this.http.config({ cache: 'patient', jsonSchema: prescripcionesAmbulatoria }).get(`${this.urlEndpoint}/getPrescripcionesHospitalarias`);
  }

  getHistoricoPrescripcionesAmbulatorias() {
    return this.http
      .config({ cache: 'patient', jsonSchema: historialPrescripcionAmbulatoria })
      .get(`${this.urlEndpoint}/getHistoricoPrescripcionAmbulatoria`);
  }
}
