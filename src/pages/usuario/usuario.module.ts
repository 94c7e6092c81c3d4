import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { CredencialCompletaGuard } from '../../core/session/guards';
import { translationMarker as t } from '../../core/texts/translation-marker';
import { SolicitudRepresentacionComponent } from './solicitud-representacion.component';
import { UsuarioCentrosSanitariosComponent } from './usuario-centros-sanitarios.component';
import { UsuarioDatosComponent } from './usuario-datos.component';
import { UsuarioPassComponent } from './usuario-pass.component';
import { UsuarioRepresentacionComponent } from './usuario-representacion.component';
import { UsuarioSettingsComponent } from './usuario-settings.component';

const routes: Routes = [
  {
    path: 'datos',
    component: UsuarioDatosComponent,
    canActivate: [CredencialCompletaGuard],
    data: { title: t('Datos de usuario'), breadcrumb: t('Datos de usuario') },
  },
  {
    path: 'password',
    component: UsuarioPassComponent,
    canActivate: [CredencialCompletaGuard],
    data: { title: t('Cambiar contraseña'), breadcrumb: t('Contraseña') },
  },
  {
    path: 'configuracion',
    component: UsuarioSettingsComponent,
    canActivate: [CredencialCompletaGuard],
    data: { title: t('Configuración'), breadcrumb: t('Configuración') },
  },
  {
    path: 'representacion',
    component: UsuarioRepresentacionComponent,
    canActivate: [CredencialCompletaGuard],
    data: { title: t('Usuarios representados'), breadcrumb: t('Usuarios representados') },
  },
  {
    path: 'solicitud-representacion',
    component: SolicitudRepresentacionComponent,
    canActivate: [CredencialCompletaGuard],
    data: { title: t('Solicitud de representación'), breadcrumb: t('Solicitud de representación') },
  },
  {
    path: 'centros-sanitarios',
    component: UsuarioCentrosSanitariosComponent,
    canActivate: [CredencialCompletaGuard],
    data: { title: t('Centros sanitarios'), breadcrumb: t('Centros sanitarios') },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class UsuarioModule {}
