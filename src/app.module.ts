/*
 * Sets up Angular for the app: change detection without zones, the HTTP chain, the router, the
 * texts and the services that start before the first page. A request passes the interceptors in
 * the listed order and its response comes back in reverse, so refreshTokenInterceptor sees the
 * request first and the response last. The router gets a table that is still empty and makes no
 * first navigation by itself, so routes must be put in before anything navigates. Angular calls
 * both initializers without waiting for the first to finish, so the second cannot count on the
 * texts being ready.
 */
import { LocationStrategy } from '@angular/common';
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  ErrorHandler,
  inject,
  NgModule,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
  provideZonelessChangeDetection,
} from '@angular/core';
import {
  provideRouter,
  RouteReuseStrategy,
  withDisabledInitialNavigation,
  withNavigationErrorHandler,
  withPreloading,
  withRouterConfig,
} from '@angular/router';
import { routes } from './app.routes';
import { EnvService } from '@core/config/env.service';
import { focusWhatIsPressed, watchWindowFocus } from '@core/dialogs/app-focus';
import { DoublePress } from '@core/dialogs/double-press';
import { UnsentData } from '@core/dialogs/unsent-data';
import { apiInterceptor } from '@core/interceptors/api.interceptor';
import { cacheInterceptor } from '@core/interceptors/cache.interceptor';
import { GlobalErrorHandler } from '@core/logging/global-error-handler';
import { refreshTokenInterceptor } from '@core/interceptors/refresh-token.interceptor';
import { schemaInterceptor } from '@core/interceptors/schema.interceptor';
import { AppLocationStrategy } from '@core/routing/app-location-strategy';
import { CustomRouteReuseStrategy } from '@core/routing/custom-route-reuse-strategy';
import { PageTitleService } from '@core/routing/page-title.service';
import { PreloadWhenIdle } from '@core/routing/preload-when-idle';
import { BackNavigation } from '@core/routing/back-navigation';
import { onLoadFailure } from '@core/routing/sin-cargar';
import { SessionTimeoutService } from '@core/session/session-timeout.service';
import { watchBrowser } from '@core/start/watch-browser';
import { DICTIONARY, I18nService } from '@core/texts/i18n.service';

/** The providers for the whole app, and the code that runs before the root component. */
@NgModule({
  providers: [
    provideZonelessChangeDetection(),
    provideBrowserGlobalErrorListeners(),
    provideHttpClient(withInterceptors([refreshTokenInterceptor, apiInterceptor, cacheInterceptor, schemaInterceptor])),
    provideRouter(
      routes,
      withPreloading(PreloadWhenIdle),
      withNavigationErrorHandler(onLoadFailure),
      withDisabledInitialNavigation(),
      // When the patient may not leave a page by Back, the history goes forward again. Otherwise each try would use up a history
      // entry, and the last one would leave the site.
      withRouterConfig({ canceledNavigationResolution: 'computed' }),
    ),
    provideAppInitializer(() => inject(I18nService).init(inject(EnvService).isPhoneApp())),
    // These services work by themselves as long as the app runs.
    provideAppInitializer(() => {
      // Angular creates a service when it is first injected, so the call matters even though its
      // result is dropped.
      inject(PageTitleService);
      inject(SessionTimeoutService);
      inject(BackNavigation);
      // For this service and the next, watch() is called on the instance as well. inject() works
      // only in the synchronous part of an initializer, so an await above this line would make it
      // throw.
      inject(DoublePress).watch();
      inject(UnsentData).watch();
      focusWhatIsPressed();
      watchWindowFocus();
      watchBrowser();
    }),
    { provide: LocationStrategy, useClass: AppLocationStrategy },
    { provide: RouteReuseStrategy, useClass: CustomRouteReuseStrategy },
    { provide: ErrorHandler, useClass: GlobalErrorHandler },
    { provide: DICTIONARY, useValue: () => import('./diccionario.eu').then(({ diccionario }) => diccionario) },
  ],
})
export class AppModule {}
