import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { CredencialCompletaGuard } from '@core/session/guards';
import { permisos, permissionsGuard } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { EmbarazoListComponent } from './embarazo-list.component';

const routes: Routes = [
  {
    path: '',
    canActivate: [permissionsGuard, CredencialCompletaGuard],
    data: { title: t('Datos básicos de embarazo'), breadcrumb: t('Datos básicos de embarazo'), permissions: permisos('embarazo_view') },
    children: [{ path: '', component: EmbarazoListComponent }],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class EmbarazoModule {}
