/*
 * Provides the routes of the pregnancy section, whose empty path shows the list of reports.
 */
import { NgModule } from '@angular/core';
import { featureRoutes, section } from '@core/routing/feature-routes';
import { translationMarker as t } from '@core/texts/translation-marker';
import { EmbarazoListComponent } from './embarazo-list.component';

/**
 * The title is also the key of its Basque text in embarazo.eu.ts.
 */
const routes = section(t('Datos básicos de embarazo'), ['embarazo_view'], [{ path: '', component: EmbarazoListComponent }]);

@NgModule({ providers: [featureRoutes(routes)] })
export class EmbarazoModule {}
