import { inject, Injectable, untracked } from '@angular/core';
import type { CanDeactivateFn } from '@angular/router';
import { firstValueFrom, type Observable } from 'rxjs';
import type { DatosBasicosPaciente } from '../api/paciente/paciente.records';
import { PacienteService } from '../api/paciente/paciente.service';
import { PersonScope } from '../auth/person-scope';
import { esSala } from '../auth/sala-en-pantalla.service';
import { mostrarBanner } from '../config/host-page';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { AuthenticationService } from './authentication.service';
import { sePerdio } from '../http/respuesta-perdida';
import { DeviceCacheService } from './device-cache.service';
import { GlobalService } from './global.service';
import { translationMarker as t } from '../texts/translation-marker';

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
  private readonly personScope = inject(PersonScope);

  /** Stands for the sign-in: it is all that a switch hands to the next person, and a logout ends it. */
  private readonly sesion = this.personScope.signal(() => ({}));
  /** The last switch, until its home page is open. */
  private cambio: Promise<void> = Promise.resolve();
  private cambiando = false;
  private avisando = false;

  enCurso = () => this.cambiando;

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

  /**
   * Call it when a write leaves, and call what it gives if that write fails. After a switch of person, that tells the patient of the failure,
   * without what was sent, and gives true: the page that sent it must say nothing more. After a logout it gives true and tells nobody.
   */
  avisarTrasCambio(): (fallo: unknown) => boolean {
    if (this.cambiando) return () => false;
    const mismaPersona = this.personScope.claim();
    const sesion = untracked(this.sesion);
    return (fallo) => {
      if (mismaPersona() && !this.cambiando) return false;
      void this.cambio.then(() => this.avisarEnvioPerdido(sesion, sePerdio(fallo)));
      return true;
    };
  }

  private cambiar(peticion: Observable<DatosBasicosPaciente> | null, mostrar: (datos: DatosBasicosPaciente) => void): Promise<void> {
    if (!this.cambiando) this.cambio = this.pasar(peticion, mostrar);
    return this.cambio;
  }

  private async pasar(peticion: Observable<DatosBasicosPaciente> | null, mostrar: (datos: DatosBasicosPaciente) => void): Promise<void> {
    this.cambiando = true;
    this.modalDialogService.closeAll();
    mostrarBanner(true);
    this.authenticationService.setRepresentacionInProgress();
    const datos = peticion && (await firstValueFrom(peticion, { defaultValue: undefined }).catch(() => null));
    this.cambiando = false;
    // A dead session or a refusal: a central dialog tells of it, and ends the session.
    if (datos === undefined) return mostrarBanner(false);
    if (datos) {
      const sesion = this.sesion();
      this.deviceCacheService.deleteCachesAndCookies();
      this.sesion.set(sesion);
      mostrar(datos);
    }
    await this.authenticationService.entrar('/inicio');
    if (!datos) this.modalDialogService.openDialog(t('No se pudo cambiar de usuario'));
  }

  /** Once for all that fail together. What may have been done is not to be done twice. */
  private async avisarEnvioPerdido(sesion: object, dudoso: boolean): Promise<void> {
    if (this.avisando || sesion !== this.sesion() || !this.authenticationService.isLogged()) return;
    this.avisando = true;
    const aviso = dudoso
      ? t('No sabemos si se completó el envío que empezaste antes de cambiar de usuario. Compruébalo antes de repetirlo.')
      : t('No se pudo completar el envío que empezaste antes de cambiar de usuario. Tendrás que repetirlo.');
    void (await this.modalDialogService.avisar(aviso));
    this.avisando = false;
  }
}

/** Nobody leaves in the middle of a change, but for the way out of the session, and for a professional who calls. */
export const sinCambioEnCurso: CanDeactivateFn<unknown> = (_pagina, _ruta, _estado, { url }) =>
  !inject(CambioPacienteService).enCurso() || url.startsWith('/login') || esSala(url);
