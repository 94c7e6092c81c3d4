import { NgModule } from '@angular/core';
import { featureRoutes, section } from '@core/routing/feature-routes';
import { translationMarker as t } from '@core/texts/translation-marker';
import { ListasEsperaComponent } from './listas-espera.component';

const routes = section(t('Listas de espera'), ['listasEspera_view'], [{ path: '', component: ListasEsperaComponent }]);

@NgModule({ providers: [featureRoutes(routes)] })
export class ListasEsperaModule {}
