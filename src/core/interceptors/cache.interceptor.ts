import { HttpResponse, type HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { of, tap } from 'rxjs';
import { PersonScope } from '../auth/person-scope';
import { HttpCacheService } from '../http/http-cache.service';
import { OPTIONS } from '../http/request-options';

/** Answers a request marked `cache` from what an earlier one brought. */
export const cacheInterceptor: HttpInterceptorFn = (request, next) => {
  if (!request.context.get(OPTIONS).cache) return next(request);
  const cache = inject(HttpCacheService);
  const known = cache.getCacheData(request.urlWithParams);
  if (known) return of(known);
  const samePerson = inject(PersonScope).claim();
  return next(request).pipe(
    tap((event) => {
      if (event instanceof HttpResponse && samePerson()) cache.setCacheData(request.urlWithParams, event);
    }),
  );
};
