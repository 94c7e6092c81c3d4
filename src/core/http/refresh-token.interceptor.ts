import type { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { filter, switchMap, take } from 'rxjs';
import { AuthServiceJWT } from '../session/auth-jwt.service';

/** While the token is being renewed, every other request waits, so that none leaves with the old one. */
export const refreshTokenInterceptor: HttpInterceptorFn = (request, next) => {
  if (request.url.includes('refresh')) return next(request);
  return inject(AuthServiceJWT).refreshing$.pipe(
    filter((refreshing) => !refreshing),
    take(1),
    switchMap(() => next(request)),
  );
};
