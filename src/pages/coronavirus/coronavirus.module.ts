/*
 * Provides the routes of the coronavirus section when Angular loads this module.
 */
import { NgModule } from '@angular/core';
import { featureRoutes } from '@core/routing/feature-routes';
import { paginasCoronavirus } from './coronavirus.routes';

@NgModule({ providers: [featureRoutes(paginasCoronavirus)] })
export class CoronavirusModule {}
