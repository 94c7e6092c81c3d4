import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { CredencialCompletaGuard } from '@core/session/guards';
import { permisos, permissionsGuard } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { ListasEsperaComponent } from './listas-espera.component';

const routes: Routes = [
  {
    path: '',
    canActivate: [permissionsGuard, CredencialCompletaGuard],
    data: { title: t('Listas de espera'), breadcrumb: t('Listas de espera'), permissions: permisos('listasEspera_view') },
    children: [{ path: '', component: ListasEsperaComponent }],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class ListasEsperaModule {}
