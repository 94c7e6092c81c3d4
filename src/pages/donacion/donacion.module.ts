import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { CredencialCompletaGuard } from '@core/session/guards';
import { permisos, permissionsGuard } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DonacionListComponent } from './donacion-list.component';

const routes: Routes = [
  {
    path: '',
    canActivate: [permissionsGuard, CredencialCompletaGuard],
    data: { title: t('Donaciones HEMVA'), breadcrumb: t('Donaciones HEMVA'), permissions: permisos('analiticasHEMVA_view') },
    children: [{ path: '', component: DonacionListComponent }],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class DonacionModule {}
