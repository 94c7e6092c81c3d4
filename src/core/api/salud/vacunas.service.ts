/*
 * Requests the vaccination record and the reference to the COVID-19 proof, and hands out the
 * proof's address as a plain string.
 */
import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../../http/app-http-client';
import { vacunas, type ReferenciaJustificanteCovid } from './vacunas.records';

/** Received and planned vaccines, and the proof of vaccination against COVID-19. */
@Injectable({ providedIn: 'root' })
export class VacunasService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'VacunasService.svc';

  getVacunas() {
    return this.http.config({ cache: 'patient', jsonSchema: vacunas }).get(`${this.urlEndpoint}/getVacunasPaciente`);
  }

  /**
   * No schema is passed here, unlike in getVacunas. The type argument is erased at run time, so it
   * does not check the answer.
   */
  getReferenciaJustificanteVacunaCovid19() {
    return this.http.config({ cache: 'patient' }).get<ReferenciaJustificanteCovid>(`${this.urlEndpoint}/getReferenciaJustificanteVacunaCovid19`);
  }

  /** The address of the proof. */
  getJustificanteVacunaCovid19(): string {
    return this.http.url(`${this.urlEndpoint}/getJustificanteVacunaCovid19`);
  }
}
