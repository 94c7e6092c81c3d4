/*
 * Provides the routes of the donations section, whose empty path shows the list of reports.
 */
import { NgModule } from '@angular/core';
import { featureRoutes, section } from '@core/routing/feature-routes';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DonacionListComponent } from './donacion-list.component';

/**
 * The title is also the key of its Basque text in donacion.eu.ts.
 */
const routes = section(t('Donaciones HEMVA'), ['analiticasHEMVA_view'], [{ path: '', component: DonacionListComponent }]);

@NgModule({ providers: [featureRoutes(routes)] })
export class DonacionModule {}
