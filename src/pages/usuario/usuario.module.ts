import { NgModule } from '@angular/core';
import type { Route, Routes } from '@angular/router';
import { featureRoutes, personalPage } from '@core/routing/feature-routes';
import { sinCambioEnCurso } from '@core/session/cambio-paciente.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { SolicitudRepresentacionComponent } from './representacion/solicitud-representacion.component';
import { TitularGuard } from './titular.guard';
import { UsuarioCentrosSanitariosComponent } from './centros/usuario-centros-sanitarios.component';
import { UsuarioDatosComponent } from './datos/usuario-datos.component';
import { UsuarioPassComponent } from './password/usuario-pass.component';
import { UsuarioRepresentacionComponent } from './representacion/usuario-representacion.component';
import { UsuarioSettingsComponent } from './configuracion/usuario-settings.component';

const delTitular = (pagina: Route): Route => ({ ...pagina, canActivate: [...pagina.canActivate!, TitularGuard] });

const routes: Routes = [
  personalPage('datos', UsuarioDatosComponent, t('Datos de usuario')),
  delTitular(personalPage('password', UsuarioPassComponent, t('Cambiar contraseña'), t('Contraseña'))),
  personalPage('configuracion', UsuarioSettingsComponent, t('Configuración')),
  { ...personalPage('representacion', UsuarioRepresentacionComponent, t('Usuarios representados')), canDeactivate: [sinCambioEnCurso] },
  delTitular(personalPage('solicitud-representacion', SolicitudRepresentacionComponent, t('Solicitud de representación'))),
  personalPage('centros-sanitarios', UsuarioCentrosSanitariosComponent, t('Centros sanitarios')),
];

@NgModule({ providers: [featureRoutes(routes)] })
export class UsuarioModule {}
