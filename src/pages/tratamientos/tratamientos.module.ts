import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { CredencialCompletaGuard } from '@core/session/guards';
import { permisos, permissionsGuard } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { TratamientosComponent } from './tratamientos.component';

const routes: Routes = [
  {
    path: '',
    canActivate: [permissionsGuard, CredencialCompletaGuard],
    data: {
      title: t('Tratamientos'),
      breadcrumb: t('Tratamientos'),
      permissions: permisos('tratamientos_view', 'prescripcionesAmbulatorias_view'),
    },
    children: [{ path: '', component: TratamientosComponent }],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class TratamientosModule {}
