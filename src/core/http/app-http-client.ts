import { HttpClient, HttpContext } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { EnvService } from '../config/env.service';
import { OPTIONS, type RequestOptions } from './request-options';

type Reply<O> = O extends { responseType: 'blob' }
  ? Blob
  : O extends { responseType: 'arraybuffer' }
    ? ArrayBuffer
    : O extends { responseType: 'text' }
      ? string
      : O extends { jsonSchema: { readonly __type?: infer T } }
        ? Exclude<T, undefined>
        : unknown;

/**
 * The one way to the server: `http.config({ cache: 'patient', jsonSchema: citas }).get('CitacionService.svc/getCitas…')`.
 *
 * A stream gives the reply once, or an error, or ends without either: then a central dialog has told the patient
 * already (401, 403, 409) and the page only ends its waiting. Use `carga` or `respuesta` of shared/peticiones.
 */
@Injectable({ providedIn: 'root' })
export class AppHttpClient {
  private readonly http = inject(HttpClient);
  private readonly envService = inject(EnvService);

  /** An option that there is not is no option: a misspelt one would be lost in silence. */
  config<const O extends RequestOptions<any>>(options?: O & { [K in Exclude<keyof O, keyof RequestOptions>]: never }) {
    const common = { context: new HttpContext().set(OPTIONS, options ?? {}), responseType: (options?.responseType ?? 'json') as 'json' };
    return {
      get: <T = Reply<O>>(address: string): Observable<T> => this.http.get<T>(address, common),
      post: <T = Reply<O>>(address: string, body: unknown = null, headers: Record<string, string> = {}): Observable<T> =>
        this.http.post<T>(address, body, { ...common, headers }),
    };
  }

  /** The whole address of a document. Nothing is sent: whoever shows or saves the document fetches it. */
  url = (address: string) => this.envService.getApiUrl() + address;
}
