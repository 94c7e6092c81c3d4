/*
 * Registers a single route for the empty path, which shows TratamientosComponent, inside a section
 * that carries its marked text and two view names.
 */
import { NgModule } from '@angular/core';
import { featureRoutes, section } from '@core/routing/feature-routes';
import { translationMarker as t } from '@core/texts/translation-marker';
import { TratamientosComponent } from './tratamientos.component';

const routes = section(t('Tratamientos'), ['tratamientos_view', 'prescripcionesAmbulatorias_view'], [{ path: '', component: TratamientosComponent }]);

@NgModule({ providers: [featureRoutes(routes)] })
export class TratamientosModule {}
