import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { CredencialCompletaGuard } from '@core/session/guards';
import { permisos, permissionsGuard } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CopagoListComponent } from './copago-list.component';
import { CopagoSolicitudComponent } from './solicitud/copago-solicitud.component';

const routes: Routes = [
  {
    path: '',
    canActivate: [permissionsGuard, CredencialCompletaGuard],
    data: { title: t('Ayudas al pago de medicamentos'), breadcrumb: t('Ayudas al pago de medicamentos'), permissions: permisos('copago_view') },
    children: [
      { path: '', component: CopagoListComponent },
      { path: 'solicitud-ayuda', component: CopagoSolicitudComponent, data: { title: t('Solicitud de la ayuda'), breadcrumb: t('Solicitud ayuda') } },
    ],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class CopagoModule {}
