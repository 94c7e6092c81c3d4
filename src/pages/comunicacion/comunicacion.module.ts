/*
 * Declares the four pages of this section and hands their routes to Angular through the providers
 * of a module.
 */
import { NgModule } from '@angular/core';
import type { Routes } from '@angular/router';
import { featureRoutes, personalPage } from '@core/routing/feature-routes';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DocumentacionComponent } from './documentacion/documentacion.component';
import { IncapacidadesComponent } from './incapacidades/incapacidades.component';
import { InstruccionesComponent } from './instrucciones.component';
import { VolantesComponent } from './volantes.component';

/**
 * The path 'documentacion' is also written out in `DocumentacionComponent`, which navigates to
 * '/comunicacion/documentacion', so rename both together.
 */
const routes: Routes = [
  personalPage('documentacion', DocumentacionComponent, t('Envío de documentos e imágenes'), t('Documentos e imágenes')),
  personalPage('incapacidades', IncapacidadesComponent, t('Incapacidades temporales')),
  personalPage('volantes', VolantesComponent, t('Peticiones/Volantes')),
  personalPage('instrucciones', InstruccionesComponent, t('Instrucciones')),
];

/**
 * The class stays empty because the routes come in through `providers`; without that entry the
 * module would bring no pages.
 */
@NgModule({ providers: [featureRoutes(routes)] })
export class ComunicacionModule {}
