import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { sinCambioEnCurso } from '@core/session/cambio-paciente.service';
import { CredencialCompletaGuard } from '@core/session/guards';
import { translationMarker as t } from '@core/texts/translation-marker';
import { SolicitudRepresentacionComponent } from './representacion/solicitud-representacion.component';
import { UsuarioCentrosSanitariosComponent } from './centros/usuario-centros-sanitarios.component';
import { UsuarioDatosComponent } from './datos/usuario-datos.component';
import { UsuarioPassComponent } from './password/usuario-pass.component';
import { UsuarioRepresentacionComponent } from './representacion/usuario-representacion.component';
import { UsuarioSettingsComponent } from './configuracion/usuario-settings.component';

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
    canDeactivate: [sinCambioEnCurso],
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
