import { inject } from '@angular/core';
import { CredencialAcceso } from '@core/config/app-constants';
import { GlobalService } from '@core/session/global.service';

/** Signed in with the code and the birth date: may book, but sees no appointment and gets no reminder. */
export const credencialDebil = () => inject(GlobalService).globalData().credencialAcceso === CredencialAcceso.kelnuFechaOEquivalente;
