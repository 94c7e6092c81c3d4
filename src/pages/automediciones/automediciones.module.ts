import { NgModule } from '@angular/core';
import { featureRoutes, section, titled } from '@core/routing/feature-routes';
import { translationMarker as t } from '@core/texts/translation-marker';
import { AutomedicionesAnteriorComponent } from './toma/automediciones-anterior.component';
import { AutomedicionesEdicionComponent } from './toma/automediciones-edicion.component';
import { AutomedicionesListComponent } from './listado/automediciones-list.component';
import { AutomedicionesNuevaComponent } from './toma/automediciones-nueva.component';

const routes = section(
  t('Automediciones'),
  ['monitorizacion_view'],
  [
    { path: '', component: AutomedicionesListComponent },
    { path: 'toma-nueva', component: AutomedicionesNuevaComponent, data: titled(t('Nueva toma')) },
    { path: 'toma-anterior', component: AutomedicionesAnteriorComponent, data: titled(t('Toma anterior')) },
    { path: 'toma-edicion', component: AutomedicionesEdicionComponent, data: titled(t('Editar toma')) },
    { path: 'toma-ver', component: AutomedicionesEdicionComponent, data: titled(t('Ver toma')) },
  ],
);

@NgModule({ providers: [featureRoutes(routes)] })
export class AutomedicionesModule {}
