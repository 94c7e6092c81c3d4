/*
 * Maps the addresses of the identity pages to components that are loaded only when a route needs
 * them. The plain address and the one for a forgotten password open the same component, which
 * tells the cases apart from its own state and not from the path. Only the phone route has guards.
 */
import type { Routes } from '@angular/router';
import { CredencialGuard } from '@core/session/guards';
import { permisos, PermisosGuard } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';

/**
 * Shared by two routes. The import sits inside the function, so the component's code is not
 * fetched when the routes are read.
 */
const verificar = () => import('./verificar.component').then((m) => m.VerificarComponent);
/**
 * One object for three routes, so a change to the title or breadcrumb reaches all of them.
 */
const datos = { title: t('Verificación de identidad'), breadcrumb: t('Verificación de identidad') };

/** The pages on which patients prove their identity. They open without the shell, and before the sign-in. */
export const rutasVerificacion: Routes = [
  { path: 'verificacion', pathMatch: 'full', loadComponent: verificar, data: datos },
  { path: 'verificacion/olvido', loadComponent: verificar, data: datos },
  {
    path: 'verificacion/telefono',
    // Both guards must let the patient through before this page opens. The permission named in
    // `data` belongs with PermisosGuard, so keep the two together.
    loadComponent: () => import('./verificar-lakora.component').then((m) => m.VerificarLakoraComponent),
    canActivate: [PermisosGuard, CredencialGuard],
    data: {
      title: t('Verificación de teléfono móvil'),
      breadcrumb: t('Verificación de teléfono móvil'),
      permissions: permisos('autoregistroUsuario_view'),
    },
  },
  { path: 'verificacion/borrar', loadComponent: () => import('./verificar-borrar.component').then((m) => m.VerificarBorrarComponent), data: datos },
];
