import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { LoggingService } from './logging.service';

/** Uncaught errors go to the console and, by way of the report, to the makers. */
@Injectable()
export class GlobalErrorHandler extends ErrorHandler {
  private readonly injector = inject(Injector);

  override handleError(error: unknown): void {
    super.handleError(error);
    const known = typeof error === 'object' && error ? error : new Error(typeof error === 'string' ? error : 'Error desconocido');
    this.injector.get(LoggingService).logJsError(known);
  }
}
