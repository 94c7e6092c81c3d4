import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { LoggingService } from './logging.service';

/** Writes uncaught errors to the console, and reports them to the developers. */
@Injectable()
export class GlobalErrorHandler extends ErrorHandler {
  private readonly injector = inject(Injector);

  override handleError(error: unknown): void {
    super.handleError(error);
    const known = typeof error === 'object' && error ? error : new Error(typeof error === 'string' ? error : 'Error desconocido');
    this.injector.get(LoggingService).logJsError(known);
  }
}
