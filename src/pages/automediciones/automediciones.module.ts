import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { CredencialCompletaGuard } from '@core/session/guards';
import { permisos, permissionsGuard } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { AutomedicionesAnteriorComponent } from './toma/automediciones-anterior.component';
import { AutomedicionesEdicionComponent } from './toma/automediciones-edicion.component';
import { AutomedicionesListComponent } from './listado/automediciones-list.component';
import { AutomedicionesNuevaComponent } from './toma/automediciones-nueva.component';

const routes: Routes = [
  {
    path: '',
    canActivate: [permissionsGuard, CredencialCompletaGuard],
    data: { title: t('Automediciones'), breadcrumb: t('Automediciones'), permissions: permisos('monitorizacion_view') },
    children: [
      { path: '', component: AutomedicionesListComponent },
      { path: 'toma-nueva', component: AutomedicionesNuevaComponent, data: { title: t('Nueva toma'), breadcrumb: t('Nueva toma') } },
      { path: 'toma-anterior', component: AutomedicionesAnteriorComponent, data: { title: t('Toma anterior'), breadcrumb: t('Toma anterior') } },
      { path: 'toma-edicion', component: AutomedicionesEdicionComponent, data: { title: t('Editar toma'), breadcrumb: t('Editar toma') } },
      { path: 'toma-ver', component: AutomedicionesEdicionComponent, data: { title: t('Ver toma'), breadcrumb: t('Ver toma') } },
    ],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class AutomedicionesModule {}
