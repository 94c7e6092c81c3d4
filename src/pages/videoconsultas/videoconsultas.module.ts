import { NgModule } from '@angular/core';
import type { Routes } from '@angular/router';
import { featureRoutes } from '@core/routing/feature-routes';
import { translationMarker as t } from '@core/texts/translation-marker';
import { VideoconsultaEncuestaComponent } from './encuesta/videoconsulta-encuesta.component';
import { VideoconsultaSalaComponent } from './videoconsulta-sala.component';
import { VideoconsultaGuard } from './videoconsulta.guard';

const routes: Routes = [
  {
    path: '',
    component: VideoconsultaSalaComponent,
    canDeactivate: [VideoconsultaGuard],
    // The next call gets a new room.
    data: { title: t('Videoconsulta'), breadcrumb: t('Videoconsulta'), singleUse: true },
  },
  {
    path: 'encuesta',
    component: VideoconsultaEncuestaComponent,
    data: { title: t('Encuesta videoconsulta'), breadcrumb: t('Encuesta videoconsulta') },
  },
];

@NgModule({ providers: [featureRoutes(routes)] })
export class VideoConsultasModule {}
