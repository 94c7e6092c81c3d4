import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { EnvService } from '../config/env.service';
import { UNASKED } from '../http/http-cache.service';
import { AuthenticationService } from '../session/authentication.service';
import { GlobalService } from '../session/global.service';

/** What the browser does to the signed-in web site, whichever way the patient came in. */
export function watchBrowser(): void {
  const [env, router, auth, { globalData }] = [inject(EnvService), inject(Router), inject(AuthenticationService), inject(GlobalService)];
  if (env.isPhoneApp() || env.isAppPublic()) return;
  // A page that the browser kept and brings back belongs to a session that has ended.
  addEventListener('pageshow', ({ persisted }) => persisted && location.reload());
  // Without a network the home page still shows what it knows. A call goes on: it may find its way back.
  addEventListener('offline', () => {
    if (auth.isLogged() && !globalData().videollamada) void router.navigate(['inicio'], UNASKED);
  });
}
