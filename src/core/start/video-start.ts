import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { OpeningLinkService } from '../auth/opening-link.service';
import { SalaEnPantalla } from '../auth/sala-en-pantalla.service';
import { NivelAcceso, OrigenVideoconsulta } from '../config/app-constants';
import { EnvService } from '../config/env.service';
import { AuthenticationService } from '../session/authentication.service';
import { GlobalService } from '../session/global.service';
import { PermisosService } from '../session/permisos.service';
import { translationMarker as t } from '../texts/translation-marker';
import { UsualStart } from './usual-start';
import { StartFailureService } from './start-failure.service';

/** Starts the app directly in a consultation: from the video app, or from the link in a notification. */
@Injectable({ providedIn: 'root' })
export class VideoStart {
  private readonly router = inject(Router);
  private readonly envService = inject(EnvService);
  private readonly auth = inject(AuthenticationService);
  private readonly openingLink = inject(OpeningLinkService);
  private readonly salaEnPantalla = inject(SalaEnPantalla);
  private readonly globalService = inject(GlobalService);
  private readonly permisosService = inject(PermisosService);
  private readonly usualStart = inject(UsualStart);
  private readonly failure = inject(StartFailureService);

  start(params: string[]): void {
    if (this.envService.isPhoneApp()) this.navigateVideoconsulta(params, OrigenVideoconsulta.llamada);
    else this.usualStart.start(() => this.goToVideoconsulta(params));
  }

  private goToVideoconsulta(params: string[]): void {
    const { kelnu } = this.globalService.globalData();
    const obstacle = this.obstacle();
    if (this.globalService.identidadPendiente() || this.openingLink.isOfAnother(kelnu)) void this.auth.enter();
    else if (!obstacle) this.navigateVideoconsulta(params, OrigenVideoconsulta.aviso);
    else if (this.openingLink.wasRefused) void this.auth.enter();
    else {
      this.openingLink.keepRefused(kelnu);
      this.failure.showDialogError(obstacle);
    }
  }

  private obstacle(): string | null {
    if (!this.globalService.isCertCNC()) {
      return this.globalService.globalData().nivelAcceso === NivelAcceso.citacion
        ? t('No se permite acceder a una videoconsulta con el nivel de acceso configurado a tu usuario.')
        : t('No se permite acceder a una videoconsulta con la credencial KELNU + Fecha de nacimiento. Inicia sesión de nuevo con otra credencial.');
    }
    if (this.permisosService.tiene('videoconsultas_view')) return null;
    return t('En estos momentos no se permite acceder a la videoconsulta desde un navegador Web.');
  }

  private navigateVideoconsulta(params: string[], origen: OrigenVideoconsulta): void {
    const sala = this.router.createUrlTree(['videoconsulta', { ...getParamObjectVideoConsulta(params), origen }]);
    void this.salaEnPantalla.abrir(() => this.auth.enter(this.router.serializeUrl(sala)));
  }
}

/** Returns the values of the link by the names that the room uses. A value is not decoded, and ends at a second "=". */
function getParamObjectVideoConsulta(params: string[]): Record<string, string> {
  const nombres: Record<string, string> = { guidPaciente: 'guidPacienteQXVideo', guidProfesional: 'guidProfesionalQXVideo', auth: 'authToken' };
  const pares = params.map((par) => par.split('='));
  return Object.fromEntries(pares.filter(([nombre]) => nombres[nombre]).map(([nombre, valor]) => [nombres[nombre], valor ?? '']));
}
