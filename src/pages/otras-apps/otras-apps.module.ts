import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { translationMarker as t } from '@core/texts/translation-marker';
import { OtrasAppsComponent } from './otras-apps.component';

const routes: Routes = [{ path: '', component: OtrasAppsComponent, data: { title: t('Otras Apps'), breadcrumb: t('Otras Apps') } }];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class OtrasAppsModule {}
