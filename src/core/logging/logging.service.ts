import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { environment } from '@env/environment';
import { AppConstants } from '../config/app-constants';
import { EnvService } from '../config/env.service';
import { AuthServiceJWT } from '../auth/auth-jwt.service';

interface ErrorReport {
  stackTrace: string;
  errorMessage: string;
  cause: string | number;
  errorUrl: string;
}

/** Reports errors on a patient's device to the developers. A report never disturbs the patient, and is never sent twice. */
@Injectable({ providedIn: 'root' })
export class LoggingService {
  private readonly envService = inject(EnvService);
  private readonly jwt = inject(AuthServiceJWT);
  private timestampLastLog = 0;

  /** Reports an uncaught error or a reply that does not match its schema. Of many errors in a short time, only the first is reported. */
  logJsError(error: { message?: unknown; stack?: unknown }): void {
    if (![1, 3].includes(environment.LOG_LEVEL) || this.envService.isAppPublic()) return;
    if (Date.now() - this.timestampLastLog < AppConstants.errorInterval) return;
    this.timestampLastLog = Date.now();
    const frames = String(error.stack ?? '')
      .split('\n')
      .filter((line) => /^\s*at |@/.test(line));
    const stack = frames
      .slice(0, 20)
      .map((line) => line.trim())
      .join('\n');
    // For a plugin's error or a refused request, only the message is sent, because the rest may contain a patient's data.
    const cause = String(error.message || error);
    this.sendError({
      stackTrace: JSON.stringify(stack),
      errorMessage: error instanceof Error ? String(error) : cause,
      cause,
      errorUrl: location.href,
    });
  }

  logHttpError(error: unknown): void {
    if (![2, 3].includes(environment.LOG_LEVEL) || this.envService.isAppPublic()) return;
    const { status, statusText, url, message } = error instanceof HttpErrorResponse ? error : ({} as Partial<HttpErrorResponse>);
    const stackTrace = JSON.stringify(status === undefined ? String(error) : { status, statusText, url, message });
    this.sendError({ stackTrace, errorMessage: message ?? String(error), cause: status ?? 'Unknow httpError', errorUrl: '' });
  }

  logFaltaTraduccion(message: string): void {
    if (environment.LOG_LEVEL !== 1) return;
    this.sendError({ stackTrace: '', errorMessage: message, cause: '', errorUrl: location.href });
  }

  /** Uses `fetch` directly, because a report must not wait for a token, open a dialog or report itself. */
  private sendError(report: ErrorReport): void {
    const errorDevice = JSON.stringify({ userAgent: navigator.userAgent, language: navigator.language, screen: `${screen.width}x${screen.height}` });
    const address = this.envService.getApiUrl() + 'ErrorService.svc/setError';
    this.envService.getVersionWithKind().subscribe((version) => {
      const error = { ...mapValues(report, withoutSecrets), errorDevice, version };
      const token = this.jwt.getAccessToken();
      const headers: Record<string, string> = { 'Content-type': 'application/json', ...(token && { Authorization: `Bearer ${token}` }) };
      fetch(address, { method: 'POST', headers, body: JSON.stringify({ error }), keepalive: true }).catch((failure) =>
        console.error('Error en el intento de guardar log en el servidor', failure),
      );
    });
  }
}

/** Removes the values from addresses, because they may be sign-in codes, call tokens or identifiers. */
export function withoutSecrets<T>(value: T): T {
  return (typeof value === 'string' ? value.replace(/([?&;][\w%.-]+=)[^&;?#\s"'\\)]*/g, '$1…') : value) as T;
}

const mapValues = <T extends object>(object: T, change: <V>(value: V) => V) =>
  Object.fromEntries(Object.entries(object).map(([key, value]) => [key, change(value)])) as T;
