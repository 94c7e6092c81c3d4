import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { GlobalService } from '@core/session/global.service';

/** For pages that only the account's holder may use. It is closed while they act for somebody else, however they come to the page. */
export const TitularGuard: CanActivateFn = () => !inject(GlobalService).globalData().limitarRepresentado || inject(Router).parseUrl('/inicio');
