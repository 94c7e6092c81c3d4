import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { CredencialCompletaGuard } from '@core/session/guards';
import { permisos, permissionsGuard } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { VoluntadesComponent } from './voluntades.component';

const routes: Routes = [
  {
    path: '',
    canActivate: [permissionsGuard, CredencialCompletaGuard],
    data: { title: t('Voluntades anticipadas'), breadcrumb: t('Voluntades anticipadas'), permissions: permisos('voluntades_view') },
    children: [{ path: '', component: VoluntadesComponent }],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class VoluntadesModule {}
