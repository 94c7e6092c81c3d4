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
 * The only way to the server:
 *
 *     http.config({ cache: 'patient', jsonSchema: citas }).get('CitacionService.svc/getCitas…')
 *
 * The observable emits the reply once, or fails, or completes without a value. In the last case a central dialog has already
 * told the patient (401, 403, 409), and the page only stops waiting. Use `carga` or `respuesta` of shared/peticiones.
 */
@Injectable({ providedIn: 'root' })
export class AppHttpClient {
  private readonly http = inject(HttpClient);
  private readonly envService = inject(EnvService);

  /** The compiler refuses unknown options, because a misspelt option would be ignored silently. */
  config<const O extends RequestOptions<any>>(options?: O & { [K in Exclude<keyof O, keyof RequestOptions>]: never }) {
    const common = { context: new HttpContext().set(OPTIONS, options ?? {}), responseType: (options?.responseType ?? 'json') as 'json' };
    return {
      get: <T = Reply<O>>(address: string): Observable<T> => this.http.get<T>(address, common),
      post: <T = Reply<O>>(address: string, body: unknown = null, headers: Record<string, string> = {}): Observable<T> =>
        this.http.post<T>(address, body, { ...common, headers }),
    };
  }

  /** Returns the whole address of a document. No request is sent: the code that shows or saves the document does that. */
  url = (address: string) => this.envService.getApiUrl() + address;
}
