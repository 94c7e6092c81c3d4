import { HttpResponse, type HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { map } from 'rxjs';
import { OPTIONS } from '../http/request-options';
import { LoggingService } from '../logging/logging.service';
import { validate } from '../http/schema';

/** A reply that does not match its schema fails here, before it can cause an error in a page. */
export const schemaInterceptor: HttpInterceptorFn = (request, next) => {
  const { jsonSchema } = request.context.get(OPTIONS);
  if (!jsonSchema) return next(request);
  const loggingService = inject(LoggingService);
  return next(request).pipe(
    map((event) => {
      const faults = event instanceof HttpResponse ? validate(jsonSchema, event.body) : [];
      if (!faults.length) return event;
      // Only the first errors are reported, because a browser refuses a report that is too long, and the largest failures would
      // never be reported.
      const error = new Error(`Schema no válido: ${faults.slice(0, 20).join(',')}`);
      console.error(error.message);
      loggingService.logJsError(error);
      throw error;
    }),
  );
};
