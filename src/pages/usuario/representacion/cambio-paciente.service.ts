import { inject, Injectable, signal } from '@angular/core';
import type { CanDeactivateFn } from '@angular/router';
import type { Observable } from 'rxjs';
import type { DatosBasicosPaciente } from '@core/api/paciente/paciente.records';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { mostrarBanner } from '@core/config/host-page';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { AuthenticationService } from '@core/session/authentication.service';
import { DeviceCacheService } from '@core/session/device-cache.service';
import { GlobalService } from '@core/session/global.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { respuesta } from '@shared/peticiones/carga';

/**
 * Puts somebody else on screen: a person whom the patient represents, or the patient again. Meanwhile the session counts
 * as not signed in, so nothing of the first person is on screen, and what was still asked for them is dropped.
 */
@Injectable({ providedIn: 'root' })
export class CambioPacienteService {
  private readonly globalService = inject(GlobalService);
  private readonly pacienteService = inject(PacienteService);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly deviceCacheService = inject(DeviceCacheService);
  private readonly modalDialogService = inject(ModalDialogService);

  readonly enCurso = signal(false);

  /** The person is reached as their representative is. */
  loadRepresentado(kelnu: string): Promise<void> {
    const { datosRepresentante } = this.globalService.globalData();
    return this.cambiar(datosRepresentante && this.pacienteService.getDatosPacienteRepresentado(kelnu), (datos) => {
      const { email, telefono } = datosRepresentante!;
      this.globalService.cambiar({ datosRepresentante });
      this.globalService.setDatosPacienteAndRoles({ ...datos, email, telefono }, true);
    });
  }

  /** What the holder was told after signing in is not told again. */
  getDatosRepresentante(): Promise<void> {
    return this.cambiar(this.pacienteService.getDatosPacienteRepresentante(), (datos) => {
      this.globalService.setDatosPacienteAndRoles(datos);
      this.globalService.cambiar({ avisoRepresentante: null });
    });
  }

  private async cambiar(peticion: Observable<DatosBasicosPaciente> | null, mostrar: (datos: DatosBasicosPaciente) => void): Promise<void> {
    if (this.enCurso()) return;
    this.enCurso.set(true);
    mostrarBanner(true);
    this.authenticationService.setRepresentacionInProgress();
    try {
      const datos = peticion && (await respuesta(peticion));
      // A dead session or a refusal: a central dialog tells of it, and ends the session.
      if (peticion && !datos) return mostrarBanner(false);
      if (datos) {
        this.deviceCacheService.deleteCachesAndCookies();
        mostrar(datos);
      }
      await this.irAInicio();
      if (!datos) this.avisarFallo();
    } catch {
      await this.irAInicio();
      this.avisarFallo();
    } finally {
      this.enCurso.set(false);
    }
  }

  private irAInicio(): Promise<void> {
    this.enCurso.set(false);
    return this.authenticationService.entrar('/inicio');
  }

  private avisarFallo(): void {
    this.modalDialogService.openDialog(t('No se pudo cambiar de usuario'));
  }
}

/** Nobody leaves in the middle of a change, but for the way out of the session. */
export const sinCambioEnCurso: CanDeactivateFn<unknown> = (_pagina, _ruta, _estado, destino) =>
  !inject(CambioPacienteService).enCurso() || destino.url.startsWith('/login');
