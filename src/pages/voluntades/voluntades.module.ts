/*
 * Builds a section with a single route, whose empty path shows VoluntadesComponent, and hands it
 * to Angular through featureRoutes in the module's providers.
 */
import { NgModule } from '@angular/core';
import { featureRoutes, section } from '@core/routing/feature-routes';
import { translationMarker as t } from '@core/texts/translation-marker';
import { VoluntadesComponent } from './voluntades.component';

const routes = section(t('Voluntades anticipadas'), ['voluntades_view'], [{ path: '', component: VoluntadesComponent }]);

@NgModule({ providers: [featureRoutes(routes)] })
export class VoluntadesModule {}
