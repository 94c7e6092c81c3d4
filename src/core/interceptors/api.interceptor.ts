import { HttpErrorResponse, HttpResponse, type HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { catchError, EMPTY, filter, finalize, tap, throwError, timeout } from 'rxjs';
import { AppConstants } from '../config/app-constants';
import { EnvService } from '../config/env.service';
import { AuthServiceJWT } from '../auth/auth-jwt.service';
import { PersonScope } from '../auth/person-scope';
import { CambioPacienteService } from '../session/cambio-paciente.service';
import { CentralFailuresService } from './central-failures.service';
import { HttpCacheService } from '../http/http-cache.service';
import { OPTIONS } from '../http/request-options';

/**
 * Adds the address, the token and the time-out to a request. From the reply, it stores a renewed token, and handles the errors
 * that are the same on every page.
 */
export const apiInterceptor: HttpInterceptorFn = (request, next) => {
  const options = request.context.get(OPTIONS);
  const jsonHeaders: Record<string, string> = { Accept: 'application/json, */*' };
  if (!request.headers.has('Content-Type')) jsonHeaders['Content-Type'] = 'application/json';
  if (options.original) return next(request.clone({ setHeaders: jsonHeaders }));

  const jwt = inject(AuthServiceJWT);
  const failures = inject(CentralFailuresService);
  const ofCall = options.proof === 'llamada';
  const samePerson = ofCall ? () => true : inject(PersonScope).claim();
  const wanted = () => samePerson() || options.proof === 'sala';
  const isSend = request.method === 'POST' && !options.background;
  const memory = inject(HttpCacheService);
  const avisarTrasCambio = isSend ? inject(CambioPacienteService).avisarTrasCambio() : null;
  const envService = inject(EnvService);
  const apiUrl = envService.getApiUrl();
  const url = options.responseType ? request.url : apiUrl + request.url;
  // A complete address may lead to any server, and only our own service may get the token. The public site needs none, and the
  // service may refuse the token of an old session.
  const withToken = !ofCall && !envService.isAppPublic() && originOf(url) === originOf(apiUrl);
  const token = withToken && jwt.getAccessToken();

  const sent = request.clone({
    url,
    setHeaders: token ? { ...jsonHeaders, Authorization: `Bearer ${token}` } : jsonHeaders,
  });
  return next(sent).pipe(
    filter((event) => event instanceof HttpResponse),
    timeout({ first: options.timeout || AppConstants.httpConfig.timeout }),
    catchError((error: unknown) => {
      if (avisarTrasCambio?.(error) || !wanted()) return EMPTY;
      // The person who is on the screen now has nothing to do with this error.
      const handled = samePerson() ? failures.handle(error, options) : null;
      return handled ?? throwError(() => (error instanceof HttpErrorResponse ? error : messageOf(error)));
    }),
    filter(wanted),
    tap((response) => {
      const renewed = response.headers.get('Authorization')?.split(' ')[1];
      if (renewed && !options.cache && !ofCall && samePerson()) jwt.saveAccessToken({ token: renewed });
    }),
    // Runs after an error too: the service may have received the request although no reply came.
    finalize(() => isSend && samePerson() && memory.expire()),
  );
};

const originOf = (address: string) => new URL(address, document.baseURI).origin;

const messageOf = (error: unknown) => (error instanceof Error && error.message) || String(error);
