import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { CredencialAcceso } from '../config/app-constants';
import { GlobalService } from './global.service';

/** For whoever has signed in, with any credential. */
export const CredencialGuard: CanActivateFn = () => inject(GlobalService).globalData().credencialAcceso > 0;

/** Not for the credential that may only book. Nobody signed in yet passes: the first page opens before the patient data arrive. */
export const CredencialCompletaGuard: CanActivateFn = () =>
  inject(GlobalService).globalData().credencialAcceso !== CredencialAcceso.kelnuFechaOEquivalente;
