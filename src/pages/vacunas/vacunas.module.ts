/*
 * Provides one route, at the empty path, that shows VacunasComponent with 'vacunas_view' attached
 * to its section.
 */
import { NgModule } from '@angular/core';
import { featureRoutes, section } from '@core/routing/feature-routes';
import { translationMarker as t } from '@core/texts/translation-marker';
import { VacunasComponent } from './vacunas.component';

/**
 * The title must match the key in vacunas.eu.ts letter for letter.
 */
const routes = section(t('Cartilla de vacunación'), ['vacunas_view'], [{ path: '', component: VacunasComponent }]);

@NgModule({ providers: [featureRoutes(routes)] })
export class VacunasModule {}
