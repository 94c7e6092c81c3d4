import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { CredencialCompletaGuard } from '@core/session/guards';
import { permisos, permissionsGuard } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { AnticoagulacionComponent } from './anticoagulacion.component';

const routes: Routes = [
  {
    path: '',
    canActivate: [permissionsGuard, CredencialCompletaGuard],
    data: { title: t('Control de coagulación'), breadcrumb: t('Control de coagulación'), permissions: permisos('anticoagulacion_view') },
    children: [{ path: '', component: AnticoagulacionComponent }],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class AnticoagulacionModule {}
