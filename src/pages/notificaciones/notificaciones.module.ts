import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { CredencialCompletaGuard } from '@core/session/guards';
import { permisos, permissionsGuard } from '@core/session/permisos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { NotificacionesComponent } from './notificaciones.component';

const routes: Routes = [
  {
    path: '',
    canActivate: [permissionsGuard, CredencialCompletaGuard],
    data: { title: t('Mensajes'), breadcrumb: t('Mensajes'), permissions: permisos('notificaciones_view') },
    children: [{ path: '', component: NotificacionesComponent }],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class NotificacionesModule {}
