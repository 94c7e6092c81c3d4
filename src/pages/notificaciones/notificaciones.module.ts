import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { section } from '@core/routing/feature-routes';
import { translationMarker as t } from '@core/texts/translation-marker';
import { NotificacionesComponent } from './notificaciones.component';

const routes = section(t('Mensajes'), ['notificaciones_view'], [{ path: '', component: NotificacionesComponent }]);

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class NotificacionesModule {}
