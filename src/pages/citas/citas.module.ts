import { NgModule } from '@angular/core';
import type { Routes } from '@angular/router';
import { featureRoutes, titled } from '@core/routing/feature-routes';
import { CredencialCompletaGuard, CredencialGuard } from '@core/session/guards';
import { permisos, permissionsGuard } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CitasListComponent } from './citas-list.component';
import { CitasSolicitudComponent } from './solicitud/citas-solicitud.component';
import { CitasSolicitudVacunaCovidComponent } from './vacuna/citas-solicitud-vacuna-covid.component';

const routes: Routes = [
  {
    path: '',
    canActivate: [permissionsGuard],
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
      },
    ],
  },
];

@NgModule({ providers: [featureRoutes(routes)] })
export class CitasModule {}
