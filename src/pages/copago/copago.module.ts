/*
 * Registers the two pages of this section, the list and the request form, under one title and the
 * permission copago_view.
 */
import { NgModule } from '@angular/core';
import { featureRoutes, section, titled } from '@core/routing/feature-routes';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CopagoListComponent } from './copago-list.component';
import { CopagoSolicitudComponent } from './solicitud/copago-solicitud.component';

/**
 * The empty path makes the list the section's start page. The form adds two texts of its own
 * through titled.
 */
const routes = section(
  t('Ayudas al pago de medicamentos'),
  ['copago_view'],
  [
    { path: '', component: CopagoListComponent },
    { path: 'solicitud-ayuda', component: CopagoSolicitudComponent, data: titled(t('Solicitud de la ayuda'), t('Solicitud ayuda')) },
  ],
);

@NgModule({ providers: [featureRoutes(routes)] })
export class CopagoModule {}
