import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { section } from '@core/routing/feature-routes';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DonacionListComponent } from './donacion-list.component';

const routes = section(t('Donaciones HEMVA'), ['analiticasHEMVA_view'], [{ path: '', component: DonacionListComponent }]);

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class DonacionModule {}
