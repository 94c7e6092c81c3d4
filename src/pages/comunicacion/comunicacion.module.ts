import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { CredencialCompletaGuard } from '@core/session/guards';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DocumentacionComponent } from './documentacion/documentacion.component';
import { IncapacidadesComponent } from './incapacidades/incapacidades.component';
import { InstruccionesComponent } from './instrucciones.component';
import { VolantesComponent } from './volantes.component';

const routes: Routes = [
  {
    path: 'documentacion',
    component: DocumentacionComponent,
    canActivate: [CredencialCompletaGuard],
    data: { title: t('Envío de documentos e imágenes'), breadcrumb: t('Documentos e imágenes') },
  },
  {
    path: 'incapacidades',
    component: IncapacidadesComponent,
    canActivate: [CredencialCompletaGuard],
    data: { title: t('Incapacidades temporales'), breadcrumb: t('Incapacidades temporales') },
  },
  {
    path: 'volantes',
    component: VolantesComponent,
    canActivate: [CredencialCompletaGuard],
    data: { title: t('Peticiones/Volantes'), breadcrumb: t('Peticiones/Volantes') },
  },
  {
    path: 'instrucciones',
    component: InstruccionesComponent,
    canActivate: [CredencialCompletaGuard],
    data: { title: t('Instrucciones'), breadcrumb: t('Instrucciones') },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class ComunicacionModule {}
