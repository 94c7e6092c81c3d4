/*
 * Declares the addresses of the appointments area: the list, the general booking and the vaccine
 * booking. A navigation first passes the permission guard on the shared parent, then the
 * credential guard of the page itself, and only then do the resolvers run. For the vaccine page
 * these read the fixed title and breadcrumb from the route's data, and either keep them or put the
 * campaign name in their place.
 */
import { inject, NgModule } from '@angular/core';
import type { ResolveFn, Routes } from '@angular/router';
import { TipoDestacadoCitacion } from '@core/api/paciente/paciente.records';
import { featureRoutes, titled } from '@core/routing/feature-routes';
import { GlobalService } from '@core/session/global.service';
import { CredencialCompletaGuard, CredencialGuard } from '@core/session/guards';
import { permisos, PermisosGuard } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CitasListComponent } from './citas-list.component';
import { CitasSolicitudComponent } from './solicitud/citas-solicitud.component';
import { CitasSolicitudVacunaCovidComponent } from './vacuna/citas-solicitud-vacuna-covid.component';

/** During the vaccination campaign, the page has the name by which the links to it call it. */
const enCampania =
  (dato: 'title' | 'breadcrumb'): ResolveFn<string> =>
  ({ data }) =>
    inject(GlobalService).globalData().tipoDestacadoCitacion === TipoDestacadoCitacion.otonio ? t('Campaña de vacunación') : data[dato];

/**
 * The parent has an empty path and no component, so by the router's default its children inherit
 * its data: the list takes its title and breadcrumb from there, while the other two set their own.
 * The list asks for CredencialCompletaGuard, the two booking pages for CredencialGuard. In the
 * vaccine route, resolved values overwrite data entries of the same name, so the keys under
 * resolve must stay title and breadcrumb.
 */
const routes: Routes = [
  {
    path: '',
    canActivate: [PermisosGuard],
    data: { title: t('Citas'), breadcrumb: t('Citas'), permissions: permisos('citas_view') },
    children: [
      { path: '', component: CitasListComponent, canActivate: [CredencialCompletaGuard] },
      {
        path: 'solicitud-cita',
        component: CitasSolicitudComponent,
        canActivate: [CredencialGuard],
        data: titled(t('Pedir cita previa'), t('Pedir Cita')),
      },
      {
        path: 'solicitud-cita-vacuna-covid',
        component: CitasSolicitudVacunaCovidComponent,
        canActivate: [CredencialGuard],
        data: titled(t('Cita previa vacuna COVID-19'), t('Cita vacuna COVID-19')),
        resolve: { title: enCampania('title'), breadcrumb: enCampania('breadcrumb') },
      },
    ],
  },
];

/**
 * The class stays empty because the module's whole contribution is the provider that carries the
 * routes.
 */
@NgModule({ providers: [featureRoutes(routes)] })
export class CitasModule {}
