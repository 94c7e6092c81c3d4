import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { CredencialCompletaGuard } from '@core/session/guards';
import { permisos, permissionsGuard } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { VacunasComponent } from './vacunas.component';

const routes: Routes = [
  {
    path: '',
    canActivate: [permissionsGuard, CredencialCompletaGuard],
    data: { title: t('Cartilla de vacunación'), breadcrumb: t('Cartilla de vacunación'), permissions: permisos('vacunas_view') },
    children: [{ path: '', component: VacunasComponent }],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class VacunasModule {}
