import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import { EnvService } from '../../config/env.service';
import { AppHttpClient } from '../../http/app-http-client';
import type { Idioma } from '../../texts/i18n.service';
import { calles, centrosAP, localidades, type Faqs } from './general.records';
import { XmlParser } from './xml-parser';

/** The suggestions for addresses and centres in forms, and the frequently asked questions. */
@Injectable({ providedIn: 'root' })
export class GeneralService {
  private readonly http = inject(AppHttpClient);
  private readonly envService = inject(EnvService);

  private readonly urlDatosGeograficosEndpoint = 'DatosGeograficosService.svc';

  /** The phone app reads the questions from its server, so that they can change without a new version. Null when the file is not XML. */
  getFaqs() {
    return this.http
      .config({ cache: 'everybody', responseType: 'text' })
      .get(`${this.envService.getPath()}files/faq.xml`)
      .pipe(map((xml) => new XmlParser().parse(xml) as Faqs | null));
  }

  // Lists that help the patient while they type. A field that needs a list says itself when it is missing.

  getSugerenciasCalles(idioma: Idioma) {
    return this.http
      .config({ cache: 'everybody', jsonSchema: calles, manual: true })
      .get(`${this.urlDatosGeograficosEndpoint}/getCalles?idioma=${idioma}`);
  }

  getSugerenciasLocalidades() {
    return this.http.config({ cache: 'everybody', jsonSchema: localidades, manual: true }).get(`${this.urlDatosGeograficosEndpoint}/getLocalidades`);
  }

  getSugerenciasCentrosAP() {
    return this.http.config({ cache: 'everybody', jsonSchema: centrosAP, manual: true }).get(`${this.urlDatosGeograficosEndpoint}/getCentrosAP`);
  }
}
