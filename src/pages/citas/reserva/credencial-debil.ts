import { inject } from '@angular/core';
import { GlobalService } from '@core/session/global.service';

/** Signed in with the code and the birth date: may book, but sees no appointment and gets no reminder. */
export const credencialDebil = () => !inject(GlobalService).isCertCNC();
