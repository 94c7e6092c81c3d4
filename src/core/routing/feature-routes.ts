import type { Provider, Type } from '@angular/core';
import { ROUTES, type Route, type Routes } from '@angular/router';
import { CredencialCompletaGuard } from '../session/guards';
import { permisos, permissionsGuard } from '../session/permisos.service';

/** What a feature's module provides. The router's own module would do it too, and bring all its unused parts into the first load. */
export const featureRoutes = (routes: Routes): Provider => ({ provide: ROUTES, multi: true, useValue: routes });

/** Route data of a page that stands in the breadcrumb: by its title, unless it has a shorter name there. */
export const titled = (title: string, breadcrumb = title) => ({ title, breadcrumb });

/** The routes of a feature whose pages all need a full credential and any one of these permissions. */
export const section = (title: string, anyOf: string[], children: Routes): Routes => [
  { path: '', canActivate: [permissionsGuard, CredencialCompletaGuard], data: { ...titled(title), permissions: permisos(...anyOf) }, children },
];

/** A page that needs a full credential, and no permission. */
export const personalPage = (path: string, component: Type<unknown>, title: string, breadcrumb?: string): Route => ({
  path,
  component,
  canActivate: [CredencialCompletaGuard],
  data: titled(title, breadcrumb),
});
