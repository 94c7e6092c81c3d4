import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { CredencialCompletaGuard } from '@core/session/guards';
import { permisos, permissionsGuard } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { InformesListComponent } from './informes-list.component';
import { InformesSolicitudComponent } from './solicitud/informes-solicitud.component';

const routes: Routes = [
  {
    path: '',
    canActivate: [permissionsGuard, CredencialCompletaGuard],
    data: { title: t('Informes'), breadcrumb: t('Informes'), permissions: permisos('informes_view') },
    children: [
      { path: '', component: InformesListComponent },
      { path: 'solicitud', component: InformesSolicitudComponent, data: { title: t('Solicitar informe'), breadcrumb: t('Solicitar informe') } },
    ],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class InformesModule {}
