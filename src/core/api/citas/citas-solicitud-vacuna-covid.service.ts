/*
 * Carries a vaccine booking through its server calls. The info reply lists places with their time
 * bands, the fields of a band are what the search for free slots needs, and the chosen slot and
 * band then go into the booking and the confirmation mail.
 */
import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import { AppHttpClient } from '../../http/app-http-client';
import { query } from '../../http/query';
import { I18nService } from '../../texts/i18n.service';
import type { CitaVacunaCovid, DatosCorreoCitaVacunaCovid, InfoCitaVacunaCovid } from './citas-solicitud-vacuna-covid.records';
import { huecos } from './citas-solicitud.records';

/** Books the COVID-19 vaccine: one dose, or two at once. */
@Injectable({ providedIn: 'root' })
export class CitasSolicitudVacunaCovidService {
  private readonly http = inject(AppHttpClient);
  private readonly i18nService = inject(I18nService);
  private readonly urlEndpoint = 'CitacionService.svc';

  getInfoCitaVacunaCovid() {
    return this.http.config().get<InfoCitaVacunaCovid>(`${this.urlEndpoint}/getInfoCitaVacunaCovid`);
  }

  getHorasDisponibles(fecha: number, codigoActo: string, codigoAgenda: string, codigoCentro: string, horaInicio: number, horaFin: number) {
    const values = { fecha, codigoActo, codigoAgenda, codigoCentro, horaInicio, horaFin };
    // The schema lets the server answer null when no slot is free; callers get an empty list
    // instead.
    return this.http
      .config({ jsonSchema: huecos })
      .get(`${this.urlEndpoint}/getHuecosLibresVacunaCovid${query(values)}`)
      .pipe(map((libres) => libres ?? []));
  }

  setCitaVacunaCovid({ emplazamiento, localidad, hueco, agenda, huecoEspejo, agendaEspejo }: CitaVacunaCovid) {
    // Copies just these six fields, so extra properties on the caller's object are not posted. For
    // a single dose both Espejo fields go as null.
    const cita: CitaVacunaCovid = { emplazamiento, localidad, hueco, agenda, huecoEspejo, agendaEspejo };
    return this.http.config().post<void>(`${this.urlEndpoint}/setCitaVacunaCovid`, cita);
  }

  setEnviarCorreoConfirmarCitaVacunaCovid({ email, ...datos }: DatosCorreoCitaVacunaCovid) {
    // The language is read at the moment of sending.
    const datosCorreo = { email, idioma: this.i18nService.getCurrentLanguage(), ...datos };
    return this.http.config().post<void>(`${this.urlEndpoint}/setEnviarCorreoConfirmarCitaVacunaCovid`, { datosCorreo });
  }
}
