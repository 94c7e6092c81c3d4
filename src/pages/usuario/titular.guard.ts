import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { GlobalService } from '@core/session/global.service';

/**
 * For what the account's holder alone may do: not while they act for somebody, by whatever way they come. A password that the
 * person on screen owes is that person's.
 */
export const TitularGuard: CanActivateFn = (_route, { url }) => {
  const { limitarRepresentado, cambioPass } = inject(GlobalService).globalData();
  const debida = cambioPass === 1 && url.startsWith('/usuario/password');
  return !limitarRepresentado || debida || inject(Router).parseUrl('/inicio');
};
