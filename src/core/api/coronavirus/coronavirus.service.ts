/*
 * Turns COVID-19 operations into requests, or into plain addresses, on a single endpoint. Some
 * replies are read with a `jsonSchema`; the others only have a TypeScript type, which checks
 * nothing at run time. Replies that carry texts in two languages also pass through `addTextos`,
 * which fills the dictionary shared through `I18nService`. A page therefore has to receive such a
 * reply before it can show those texts in Basque.
 */
import { inject, Injectable } from '@angular/core';
import { map, tap } from 'rxjs';
import { AppHttpClient } from '../../http/app-http-client';
import { query } from '../../http/query';
import { I18nService } from '../../texts/i18n.service';
import type { TipoServicio } from '../citas/citas-solicitud.records';
import {
  ambitosContactoCoronavirus,
  casoCoronavirus,
  CertificadoVerde,
  eventosCoronavirus,
  informesElisa,
  type CodigoSMSRadarCovid,
  type ContactoCoronavirus,
  type ContactoRadarCovid,
  type EnvioAutotest,
  type EnvioContacto,
  type InfoCertificados,
  type InfoCertificadoVacunaCovid,
  type InfoEnvioAutotest,
  type InformeElisa,
  type RespuestaRadarCovid,
  type ResultadosPruebaCovid,
  type SeccionCovid,
  type TelefonoRadarCovid,
  type TipoAccionContacto,
  type TipoCertificadoCovid,
} from './coronavirus.records';

/** COVID-19: close contacts, outbreaks, tests, certificates and self-tests. For documents, the methods return addresses for the viewer. */
@Injectable({ providedIn: 'root' })
export class CoronavirusService {
  private readonly http = inject(AppHttpClient);
  private readonly i18nService = inject(I18nService);

  private readonly urlEndpoint = 'Covid19Service.svc';

  getCasoCoronavirus() {
    return this.http.config({ jsonSchema: casoCoronavirus }).get(`${this.urlEndpoint}/getCasoCoronavirus`);
  }

  getAmbitosContacto() {
    return this.http.config({ cache: 'everybody', jsonSchema: ambitosContactoCoronavirus }).get(`${this.urlEndpoint}/getAmbitosContactoCoronavirus`);
  }

  /**
   * One operation adds, changes and deletes; `tipoCambio` (1, 2 or 3) tells the server which.
   * `contacto` is partial, so the compiler does not notice a field that the caller leaves out.
   */
  setContacto(idCaso: string | null | undefined, contacto: Partial<ContactoCoronavirus>, tipoCambio: TipoAccionContacto) {
    const envioContacto: EnvioContacto = { idCaso, contacto, tipoCambio };
    return this.http.config().post(`${this.urlEndpoint}/setContactoCoronavirus`, { envioContacto });
  }

  getEventosCoronavirus() {
    return this.http.config({ jsonSchema: eventosCoronavirus }).get(`${this.urlEndpoint}/getEventosCoronavirus`);
  }

  /** If the patient can book a PCR test, the reply is the type of service for the booking. */
  setAsistencia(idEvento: string, asistencia: boolean) {
    return this.http.config().post<Partial<TipoServicio> | null>(`${this.urlEndpoint}/setAsistenciaEventosCoronavirus`, { idEvento, asistencia });
  }

  getSeccionesCovid() {
    // The `tap` stands after the client's `get`, so the texts are added whenever a subscriber
    // receives the sections, before that subscriber sees them.
    return this.http
      .config({ cache: 'patient' })
      .get<SeccionCovid[]>(`${this.urlEndpoint}/getSeccionesResultadosCovid`)
      .pipe(tap((secciones) => this.addTextos(secciones)));
  }

  getResultadosPrueba(tipo: number) {
    return this.http.config().get<ResultadosPruebaCovid | null>(`${this.urlEndpoint}/getResultadoPruebaPorTipo${query({ tipo })}`);
  }

  /**
   * The language is read when the method is called. An address that is kept while the patient
   * changes the language still asks for the old one.
   */
  getInformePruebaPorTipo = (tipo: number) => this.url('getInformePruebaPorTipo', query({ tipo, idioma: this.i18nService.getCurrentLanguage() }));

  getInformesElisa() {
    return this.http.config({ jsonSchema: informesElisa }).get(`${this.urlEndpoint}/getReferenciasInformesElisa`);
  }

  getUrlInformeElisa = ({ idAnalitica }: InformeElisa) => this.url('getInformeElisa', query({ idAnalitica }));

  getInfoCertificadoVacunaCovid() {
    return this.http.config({ cache: 'patient' }).get<InfoCertificadoVacunaCovid>(`${this.urlEndpoint}/getReferenciaCertificadoVacunaCovid`);
  }

  getUrlCertificadoVacuna = () => this.url('getCertificadoVacuna');

  getCertificadosVerdes() {
    // Parsed JSON gives plain objects, whatever the type argument says. Without this `map`,
    // `getNombreTipoCertificado` would not exist on them. The fields are passed by position, so a
    // change in the constructor's order must be repeated here.
    return this.http
      .config()
      .get<CertificadoVerde[]>(`${this.urlEndpoint}/getReferenciasCertificadosVerdes`)
      .pipe(
        map((certificados) =>
          certificados.map(
            (c) =>
              new CertificadoVerde(
                c.idCertificado,
                c.identificadorEuropeo,
                c.tipoCertificado,
                c.fechaEmision,
                c.fechaValidezDesde,
                c.fechaValidezHasta,
              ),
          ),
        ),
      );
  }

  getCertificadoById = (idCertificado: string) => this.url('getCertificadoVerde', query({ idCertificado }));

  /** Every request to this address makes a new certificate. */
  generarCertificado = (tipoCertificado: TipoCertificadoCovid) => this.url('getGenerarCertificadoVerde', query({ tipoCertificado }));

  generarCertificadoQR = (tipoCertificado: TipoCertificadoCovid) => this.url('getGenerarCertificadoVerdeQR', query({ tipoCertificado }));

  /** The certificate's QR code: a PNG image in Base64. */
  getCertificadoQRById(idCertificado: string) {
    // `btoa` accepts only characters up to code 255, so each byte becomes one character first:
    // 137, 80, 78 give "iVBO". `Array.from` is needed because the `map` of a `Uint8Array` could
    // hold only numbers, not strings. The result has no `data:` prefix.
    return this.http
      .config({ responseType: 'arraybuffer' })
      .get(this.url('getCertificadoVerdeQR', query({ idCertificado })))
      .pipe(map((bytes) => btoa(Array.from(new Uint8Array(bytes), (byte) => String.fromCharCode(byte)).join(''))));
  }

  getInfoCertificados() {
    // Either list may be null or absent and then counts as empty, so the texts of the other are
    // still added.
    return this.http
      .config()
      .get<InfoCertificados>(`${this.urlEndpoint}/getInfoCertificados`)
      .pipe(tap(({ botones, errores }) => this.addTextos([...(botones ?? []), ...(errores ?? [])])));
  }

  getInfoEnvioAutotest() {
    return this.http.config().get<InfoEnvioAutotest | null>(`${this.urlEndpoint}/getInfoEnvioAutotest`);
  }

  setEnvioAutotest(envioAutotest: EnvioAutotest) {
    return this.http.config().post(`${this.urlEndpoint}/setEnvioAutotest`, { envioAutotest });
  }

  /**
   * `estrecho` changes only the operation, not the body. By default the contact goes to
   * `setContacto`, which is a different operation from the one that the method `setContacto`
   * calls.
   */
  setContactoEstrechoRadarCovid(contacto: ContactoRadarCovid, estrecho = false) {
    return this.http.config().post(`${this.urlEndpoint}/${estrecho ? 'setContactoEstrechoCovidRadar' : 'setContacto'}`, { contacto });
  }

  /**
   * A reply is not yet a success: `Resultado` must be `Ok` (1), and `MostrarCaptcha` (2), for
   * instance, also arrives as a normal value.
   */
  setTelefonoRadarCovid(datos: TelefonoRadarCovid) {
    return this.http.config().post<RespuestaRadarCovid>(`${this.urlEndpoint}/setTelefono`, { datos });
  }

  setCodigoSMSRadarCovid(datos: CodigoSMSRadarCovid) {
    return this.http.config().post<RespuestaRadarCovid>(`${this.urlEndpoint}/setCodigo`, { datos });
  }

  getConfiguracion() {
    return this.http.config({ cache: 'everybody' }).get(`${this.urlEndpoint}/getConfiguracion`);
  }

  /**
   * The fields above may use this one although it is declared last, because they read it only when
   * they are called. Calling one of them in a field initializer above this line would fail.
   */
  private readonly url = (operacion: string, consulta = '') => this.http.url(`${this.urlEndpoint}/${operacion}${consulta}`);

  /** The pages show the Spanish text of a pair. This adds the Basque texts, from the fields that end in "Eu", to the dictionary. */
  private addTextos(registros: readonly object[]): void {
    // A record with `textoErrorEs: 'No'` and `textoErrorEu: 'Ez'` gives the pair `['No', 'Ez']`.
    // Fields with other endings, such as `order`, are skipped. The names must match up to the last
    // two letters.
    const parejas = registros.flatMap((registro) =>
      Object.entries(registro)
        .filter(([campo]) => campo.endsWith('Es'))
        .map(([campo, es]) => [es, (registro as Record<string, string>)[campo.replace(/Es$/, 'Eu')]]),
    );
    // The Spanish text itself is the key. If two records share it, the Basque text of the later
    // one wins.
    this.i18nService.addTranslations('eu', Object.fromEntries(parejas));
  }
}
