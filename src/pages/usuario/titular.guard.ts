import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { GlobalService } from '@core/session/global.service';

/** For what the account's holder alone may do: not while they act for somebody, by whatever way they come. */
export const TitularGuard: CanActivateFn = () => !inject(GlobalService).globalData().limitarRepresentado || inject(Router).parseUrl('/inicio');
