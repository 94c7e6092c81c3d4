import type { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { HttpCacheService } from '../http/http-cache.service';
import { OPTIONS } from '../http/request-options';

/** Answers a request with the option `cache` from the memory, while the earlier reply is still valid. */
export const cacheInterceptor: HttpInterceptorFn = (request, next) => {
  const { cache } = request.context.get(OPTIONS);
  const memory = inject(HttpCacheService);
  const ask = () => next(request);
  return cache ? memory.read(request.urlWithParams, cache, ask) : memory.ask(ask);
};
