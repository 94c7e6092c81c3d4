/*
 * Registers the routes of the reports section: the empty path shows the lists, and 'solicitud' the
 * page for requesting a report.
 */
import { NgModule } from '@angular/core';
import { featureRoutes, section, titled } from '@core/routing/feature-routes';
import { translationMarker as t } from '@core/texts/translation-marker';
import { InformesListComponent } from './informes-list.component';
import { InformesSolicitudComponent } from './solicitud/informes-solicitud.component';

/**
 * Both titles are also keys in informes.eu.ts, so rewording one here means changing its key there.
 */
const routes = section(
  t('Informes'),
  ['informes_view'],
  [
    { path: '', component: InformesListComponent },
    { path: 'solicitud', component: InformesSolicitudComponent, data: titled(t('Solicitar informe')) },
  ],
);

@NgModule({ providers: [featureRoutes(routes)] })
export class InformesModule {}
