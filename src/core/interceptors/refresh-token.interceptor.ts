import type { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { EMPTY, filter, switchMap, take } from 'rxjs';
import { AuthServiceJWT } from '../auth/auth-jwt.service';
import { PersonScope } from '../auth/person-scope';
import { OPTIONS } from '../http/request-options';

/** While the token is being renewed, every other request waits, so that no request is sent with the old token. */
export const refreshTokenInterceptor: HttpInterceptorFn = (request, next) => {
  if (request.url.includes('refresh') || request.context.get(OPTIONS).proof === 'llamada') return next(request);
  const samePerson = inject(PersonScope).claim();
  return inject(AuthServiceJWT).refreshing$.pipe(
    filter((refreshing) => !refreshing),
    take(1),
    // Another person may be on the screen by now, and the new token would return their data.
    switchMap(() => (samePerson() ? next(request) : EMPTY)),
  );
};
