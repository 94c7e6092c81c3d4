import { HttpErrorResponse } from '@angular/common/http';
import { TimeoutError } from 'rxjs';
import { CodigoErrorVideoconsulta as Codigo, type ErrorVideoconsulta } from '@core/api/videoconsulta/videoconsulta.records';
import { AppConstants } from '@core/config/app-constants';
import type { EstadoLlamada } from './estados';

/** A failure: the state that follows, and what a report to the professional says about it. */
export interface Fallo extends ErrorVideoconsulta {
  estado: EstadoLlamada;
  /** The problem that `showError` explains to the patient. Null when there is nothing to explain. */
  aviso: unknown;
  /** The health service's answer when it refuses the consultation. The patient reads its text instead of ours. */
  rechazo?: unknown;
}

/** `JSON.stringify` leaves out the name and the message of an error, so this function adds them. */
const comoJson = (error: unknown): string =>
  JSON.stringify(error instanceof Error || error instanceof DOMException ? { name: error.name, message: error.message } : (error ?? null));

const fallo = (estado: EstadoLlamada, errorCode: Codigo, stackTrace: string, aviso: unknown): Fallo => ({ estado, errorCode, stackTrace, aviso });

const { forbidden, conflict } = AppConstants.status;
const rechazo = (error: unknown): unknown =>
  error instanceof HttpErrorResponse && (error.status === forbidden || error.status === conflict) ? error.error : undefined;

/** The failures, by step. The health service's support searches for these descriptions. */
export const FALLOS = {
  permisos: (motivo) => fallo('retryPermissions', Codigo.retryInfo, `Error Permisos: ${motivo}`, motivo === 'silent' ? null : 'error:permissions'),
  datos: (error) => ({ ...fallo('retryInfo', Codigo.retryInfo, comoJson(error), 'error:info'), rechazo: rechazo(error) }),
  sesion: (error) => fallo('retryInfo', Codigo.retryInfo, comoJson(error), 'error:session'),
  sinIdentificador: () => fallo('retryInfo', Codigo.retryInfo, 'Error getInfoVideoconsulta: No se ha recibido un idVideoconsulta', 'error:info'),
  registro: (error) => fallo('retryRegister', Codigo.retryRegister, comoJson(error), error ?? 'error:register'),
  reunion: (error) => fallo('retryJoin', Codigo.retryJoin, comoJson(error), error ?? 'error:create'),
  sinDispositivos: () => fallo('retryJoin', Codigo.retryMedia, 'Error GetUserMedia: no mediaDevices', 'error:streams'),
  camara: (error) =>
    fallo('retryPermissions', Codigo.retryMedia, error instanceof TimeoutError ? 'Error GetUserMedia: timeout' : comoJson(error), 'error:streams'),
  sinProfesional: () =>
    fallo('retryJoin', Codigo.retryJoin, comoJson('Error videoconsulta:prepareMedia: El profesional se desconectado inesperadamente'), null),
  sinImagen: () => fallo('disconnected', Codigo.webexFail, 'Error Join: Conexión no establecida por timeout y statusSelf inesperado', null),
} satisfies Record<string, (error: unknown) => Fallo>;

export const SIN_FALLO: ErrorVideoconsulta = { errorCode: Codigo.generic, stackTrace: 'Error sin categorizar' };
