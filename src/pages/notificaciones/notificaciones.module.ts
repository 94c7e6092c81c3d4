import { NgModule } from '@angular/core';
import { featureRoutes, section } from '@core/routing/feature-routes';
import { translationMarker as t } from '@core/texts/translation-marker';
import { NotificacionesComponent } from './notificaciones.component';

const routes = section(t('Mensajes'), ['notificaciones_view'], [{ path: '', component: NotificacionesComponent }]);

@NgModule({ providers: [featureRoutes(routes)] })
export class NotificacionesModule {}
