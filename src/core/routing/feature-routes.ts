import type { Provider, Type } from '@angular/core';
import { ROUTES, type Route, type Routes } from '@angular/router';
import { CredencialCompletaGuard } from '../session/guards';
import { permisos, PermisosGuard } from '../session/permisos.service';

/** Provides a feature's routes. The router's own module could do this too, but it would add many unused parts to the first download. */
export const featureRoutes = (routes: Routes): Provider => ({ provide: ROUTES, multi: true, useValue: routes });

/** The route data of a page in the breadcrumb. The breadcrumb shows the title, or a shorter name if there is one. */
export const titled = (title: string, breadcrumb = title) => ({ title, breadcrumb });

/** The routes of a feature whose pages all need a full credential and at least one of these permissions. */
export const section = (title: string, anyOf: string[], children: Routes): Routes => [
  { path: '', canActivate: [PermisosGuard, CredencialCompletaGuard], data: { ...titled(title), permissions: permisos(...anyOf) }, children },
];

/** A page that needs a full credential, but no permission. */
export const personalPage = (path: string, component: Type<unknown>, title: string, breadcrumb?: string): Route => ({
  path,
  component,
  canActivate: [CredencialCompletaGuard],
  data: titled(title, breadcrumb),
});
