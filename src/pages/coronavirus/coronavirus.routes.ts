/*
 * Lists the pages of the coronavirus section, with their components loaded on demand. Each page
 * combines a guard list, which decides who may enter, with data built by datos, which holds its
 * title, breadcrumb and permissions. The guard lists differ only in the credential that they
 * demand.
 */
import type { Routes } from '@angular/router';
import { CredencialCompletaGuard, CredencialGuard } from '@core/session/guards';
import { permisos, PermisosGuard } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';

/**
 * One text serves as page title and breadcrumb. Any number of permission names may follow, and
 * they go to permisos together.
 */
const datos = (titulo: string, ...exigidos: string[]) => ({ title: titulo, breadcrumb: titulo, permissions: permisos(...exigidos) });

/**
 * When several guards refuse, the router follows the result of the one listed first, so
 * PermisosGuard takes precedence. Pages with this list must cope with a patient without full
 * access, as the contacts and events pages do through isCertCNC.
 */
const paraTodos = [PermisosGuard, CredencialGuard];
const conCredencialCompleta = [PermisosGuard, CredencialCompletaGuard];

/** The pages of this section. They open below "/coronavirus" inside the shell, and at their short addresses without the shell. */
export const paginasCoronavirus: Routes = [
  {
    path: 'eventos',
    // The import runs when the page is first needed, which keeps its code out of the initial
    // download.
    loadComponent: () => import('./eventos/coronavirus-eventos.component').then((m) => m.CoronavirusEventosComponent),
    canActivate: paraTodos,
    data: datos(t('Asistencia a eventos'), 'coronavirus_view'),
  },
  {
    path: 'contactos',
    loadComponent: () => import('./contactos/coronavirus-contactos.component').then((m) => m.CoronavirusContactosComponent),
    canActivate: paraTodos,
    data: datos(t('Informar de contactos'), 'coronavirus_view'),
  },
  {
    path: 'recomendaciones',
    // Names the permissions used by the other pages of this section, and covidCitaVacuna_view
    // besides. A new page with a permission of its own may need it added here.
    loadComponent: () => import('./coronavirus-recomendaciones.component').then((m) => m.CoronavirusRecomendacionesComponent),
    canActivate: paraTodos,
    data: datos(
      t('Recomendaciones generales'),
      'coronavirus_view',
      'covidPruebas_view',
      'covidElisa_view',
      'covidVacuna_view',
      'covidCitaVacuna_view',
      'covidCertificadoVerde_view',
      'covidEnvioAutotest_view',
    ),
  },
  {
    path: 'certificado-vacuna',
    loadComponent: () => import('./certificados/coronavirus-vacuna.component').then((m) => m.CoronavirusVacunaComponent),
    canActivate: conCredencialCompleta,
    data: datos(t('Justificante vacuna COVID-19'), 'covidVacuna_view'),
  },
  {
    path: 'certificados',
    loadComponent: () => import('./certificados/coronavirus-certificados.component').then((m) => m.CoronavirusCertificadosComponent),
    canActivate: conCredencialCompleta,
    data: datos(t('Certificado Digital COVID UE'), 'covidCertificadoVerde_view'),
  },
  {
    path: 'pruebas',
    canActivate: conCredencialCompleta,
    data: datos(t('Resultados pruebas'), 'covidPruebas_view', 'covidElisa_view'),
    children: [
      { path: '', loadComponent: () => import('./pruebas/coronavirus-pruebas.component').then((m) => m.CoronavirusPruebasComponent) },
      {
        path: 'resultados-elisa',
        // The guards stand on the parent route and so protect this page too. Its own data replace
        // the parent's title and breadcrumb, while the child with the empty path inherits them.
        loadComponent: () => import('./pruebas/coronavirus-elisa.component').then((m) => m.CoronavirusElisaComponent),
        data: datos(t('Consultar resultados ELISA'), 'covidPruebas_view', 'covidElisa_view'),
      },
      {
        path: 'resultados',
        loadComponent: () => import('./pruebas/coronavirus-prueba.component').then((m) => m.CoronavirusPruebaComponent),
        data: datos(t('Resultados prueba'), 'covidPruebas_view', 'covidElisa_view'),
      },
    ],
  },
  {
    path: 'positivos-autotest',
    loadComponent: () => import('./autotest/positivos-autotest.component').then((m) => m.PositivosAutotestComponent),
    canActivate: paraTodos,
    data: datos(t('Comunicar positivo en autotest'), 'covidEnvioAutotest_view'),
  },
];
