import { NgModule } from '@angular/core';
import { featureRoutes, section } from '@core/routing/feature-routes';
import { translationMarker as t } from '@core/texts/translation-marker';
import { AnticoagulacionComponent } from './anticoagulacion.component';

const routes = section(t('Control de coagulación'), ['anticoagulacion_view'], [{ path: '', component: AnticoagulacionComponent }]);

@NgModule({ providers: [featureRoutes(routes)] })
export class AnticoagulacionModule {}
