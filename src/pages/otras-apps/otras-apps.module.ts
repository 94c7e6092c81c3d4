import { NgModule } from '@angular/core';
import type { Routes } from '@angular/router';
import { featureRoutes } from '@core/routing/feature-routes';
import { translationMarker as t } from '@core/texts/translation-marker';
import { OtrasAppsComponent } from './otras-apps.component';

const routes: Routes = [{ path: '', component: OtrasAppsComponent, data: { title: t('Otras Apps'), breadcrumb: t('Otras Apps') } }];

@NgModule({ providers: [featureRoutes(routes)] })
export class OtrasAppsModule {}
