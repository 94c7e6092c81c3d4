import { inject, Injectable } from '@angular/core';
import { map, tap } from 'rxjs';
import { AppHttpClient } from '../../http/app-http-client';
import { query, type QueryValues } from '../../http/query';
import { I18nService } from '../../texts/i18n.service';
import {
  consultorios,
  datosServiciosCitacion,
  diasDisponibles,
  huecos,
  requisitos,
  type Consultorio,
  type DatosCorreoConfirmarCita,
  type DatosServiciosCitacion,
  type Hueco,
  type Requisito,
  type RespuestaReserva,
} from './citas-solicitud.records';

/**
 * Books an appointment of primary care. Most services have one agenda, and the place adds only its act. A "multi-agenda"
 * service is booked in the agendas of its places.
 */
@Injectable({ providedIn: 'root' })
export class CitasSolicitudService {
  private readonly http = inject(AppHttpClient);
  private readonly i18nService = inject(I18nService);
  private readonly urlEndpoint = 'CitacionService.svc';

  /** Also adds the Basque names of the services to the dictionary. */
  getServiciosCitacion() {
    return this.http
      .config({ jsonSchema: datosServiciosCitacion })
      .get(`${this.urlEndpoint}/getInformacionServiciosCitacionUsuario`)
      .pipe(tap((datos) => this.i18nService.addTranslations('eu', nombresEnEuskera(datos))));
  }

  getConsultorios = (idServicio: string) => this.leerConsultorios('getConsultorios', idServicio);
  getConsultoriosMultiAgenda = (idServicio: string) => this.leerConsultorios('getConsultoriosMultiAgenda', idServicio);

  getRequisitos(idServicio: string) {
    return this.http
      .config({ cache: 'everybody', jsonSchema: requisitos })
      .get(`${this.urlEndpoint}/getRequisitosServiciov42x${query({ idServicio })}`);
  }

  /** @param mes from 1 */
  getDiasDisponiblesMes = (idServicio: string, mes: number, ano: number, consultorio?: Consultorio | null) =>
    this.leerDias('getDiasLibresMesEspecificado', { idServicio, mes, ano, ...acto(consultorio) });

  getDiasDisponiblesMesMultiAgenda = (idServicio: string, mes: number, ano: number, consultorio?: Consultorio | null) =>
    this.leerDias('getDiasLibresMesEspecificadoMultiAgenda', { idServicio, mes, ano, ...agenda(consultorio) });

  /** @param fecha the day, as the instant at which it begins in Madrid */
  getHorasDisponibles = (idServicio: string, fecha: number, consultorio?: Consultorio | null) =>
    this.leerHuecos('getHuecosLibres', { idServicio, fecha, ...acto(consultorio) });

  getHorasDisponiblesMultiAgenda = (idServicio: string, fecha: number, consultorio?: Consultorio | null) =>
    this.leerHuecos('getHuecosLibresMultiAgenda', { idServicio, fecha, ...agenda(consultorio) });

  getHuecosPrimerDiaLibre = (idServicio: string, consultorio?: Consultorio | null) =>
    this.leerHuecos('getHuecosPrimerDiaLibre', { idServicio, ...acto(consultorio) });

  getHuecosPrimerDiaLibreMultiAgenda = (idServicio: string, consultorio?: Consultorio | null) =>
    this.leerHuecos('getHuecosPrimerDiaLibreMultiAgenda', { idServicio, ...agenda(consultorio) });

  /** The last day that can be booked; an agenda without days has none. */
  getUltimoDiaAgenda = (idServicio: string, consultorio?: Consultorio | null) =>
    this.leerUltimoDia('getUltimoDiaAgenda', { idServicio, ...acto(consultorio) });

  getUltimoDiaAgendaMultiAgenda = (idServicio: string, consultorio?: Consultorio | null) =>
    this.leerUltimoDia('getUltimoDiaAgendaMultiAgenda', { idServicio, ...agenda(consultorio) });

  /**
   * Fails with the status text "Lo sentimos esta cita acaba de ser reservada y ya no está disponible" when somebody else has
   * booked the slot first.
   * @param profesional the professional of this slot
   */
  seleccionCita(idServicio: string, hueco: Hueco, prerrequisitos: readonly Requisito[], lugar: Consultorio | null, profesional: string) {
    const elegido = lugar?.codigoActo ? lugar : null;
    return this.http.config().post<RespuestaReserva | null>(`${this.urlEndpoint}/setCitav42x`, {
      idServicio,
      hueco,
      prerrequisitos,
      codigoActo: elegido?.codigoActo ?? '',
      consultorio: elegido?.consultorio ?? '',
      codigoConsultorio: elegido?.codigoConsultorio ?? '',
      profesional,
    });
  }

  /** Takes longer, because other systems take part. */
  seleccionCitaMultiAgenda(idServicio: string, hueco: Hueco, consultorio: Consultorio | null) {
    return this.http
      .config({ timeout: 150_000 })
      .post<RespuestaReserva | null>(`${this.urlEndpoint}/setCitaMultiAgenda`, { idServicio, hueco, consultorio });
  }

  setEnviarCorreoConfirmarCita(datos: DatosCorreoConfirmarCita) {
    const datosCorreo = { ...datos, idioma: this.i18nService.getCurrentLanguage() };
    return this.http.config().post<void>(`${this.urlEndpoint}/setEnviarCorreoConfirmarCita`, { datosCorreo });
  }

  private leerConsultorios(operation: string, idServicio: string) {
    return this.http.config({ jsonSchema: consultorios }).get(`${this.urlEndpoint}/${operation}${query({ idServicio })}`);
  }

  private leerDias(operation: string, values: QueryValues) {
    return this.http.config({ jsonSchema: diasDisponibles }).get(`${this.urlEndpoint}/${operation}${query(values)}`);
  }

  private leerHuecos(operation: string, values: QueryValues) {
    return this.http
      .config({ jsonSchema: huecos })
      .get(`${this.urlEndpoint}/${operation}${query(values)}`)
      .pipe(map((libres) => libres ?? []));
  }

  private leerUltimoDia(operation: string, values: QueryValues) {
    return this.http.config().get<number | null>(`${this.urlEndpoint}/${operation}${query(values)}`);
  }
}

const acto = (consultorio?: Consultorio | null) => ({ actoCentro: consultorio?.codigoActo ?? '' });

const agenda = (consultorio?: Consultorio | null) => ({
  codigoActo: consultorio?.codigoActo ?? '',
  codigoAgenda: consultorio?.codigoAgenda ?? '',
  codigoCentro: consultorio?.codigoCentro ?? '',
});

/** The Basque names by their Spanish names, for everything in the reply that has both. */
function nombresEnEuskera({ servicios, descripcionesRequisitos }: DatosServiciosCitacion): Record<string, string | null | undefined> {
  const deTipos = servicios.flatMap((tipo) => [tipo, ...(tipo.subServicios ?? []).flatMap((grupo) => [grupo, ...grupo.servicios])]);
  const todos = [...deTipos, ...descripcionesRequisitos];
  return Object.fromEntries(todos.filter((item) => item.descripcion_eu).map((item) => [item.descripcion, item.descripcion_eu]));
}
