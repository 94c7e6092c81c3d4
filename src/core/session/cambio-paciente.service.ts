import { inject, Injectable, untracked } from '@angular/core';
import type { CanDeactivateFn } from '@angular/router';
import { firstValueFrom, type Observable } from 'rxjs';
import type { DatosBasicosPaciente } from '../api/paciente/paciente.records';
import { PacienteService } from '../api/paciente/paciente.service';
import { PersonScope } from '../auth/person-scope';
import { esSala } from '../auth/sala-en-pantalla.service';
import { showBanner } from '../config/host-page';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { AuthenticationService } from './authentication.service';
import { isReplyLost } from '../http/lost-reply';
import { DeviceCacheService } from './device-cache.service';
import { GlobalService } from './global.service';
import { translationMarker as t } from '../texts/translation-marker';

/**
 * Shows the data of another person: somebody whom the patient represents, or the patient again. During the change, the
 * session counts as not signed in, so that no data of the first person is on the screen. Replies that are still expected for
 * that person are ignored.
 */
@Injectable({ providedIn: 'root' })
export class CambioPacienteService {
  private readonly globalService = inject(GlobalService);
  private readonly pacienteService = inject(PacienteService);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly deviceCacheService = inject(DeviceCacheService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly personScope = inject(PersonScope);

  /** Identifies the sign-in. A change of person passes it on to the next person, and a sign-out ends it. */
  private readonly sesion = this.personScope.signal(() => ({}));
  /** The latest change, until its home page is open. */
  private cambio: Promise<void> = Promise.resolve();
  private cambiando = false;
  private avisando = false;

  enCurso = () => this.cambiando;

  /** The app reaches the represented person at their representative's telephone number and e-mail address. */
  loadRepresentado(kelnu: string): Promise<void> {
    const { datosRepresentante } = this.globalService.globalData();
    return this.cambiar(datosRepresentante && this.pacienteService.getDatosPacienteRepresentado(kelnu), (datos) => {
      const { email, telefono } = datosRepresentante!;
      this.globalService.update({ datosRepresentante });
      this.globalService.setDatosPacienteAndRoles({ ...datos, email, telefono }, true);
    });
  }

  /** The message that the holder read after signing in is not shown again. */
  getDatosRepresentante(): Promise<void> {
    return this.cambiar(this.pacienteService.getDatosPacienteRepresentante(), (datos) => {
      this.globalService.setDatosPacienteAndRoles(datos);
      this.globalService.update({ avisoRepresentante: null });
    });
  }

  /**
   * Call this when a request that writes is sent, and call the returned function if the request fails. After a change of person,
   * the function shows a message about the failure, without its subject. It returns true, and the page that has sent the request
   * must show nothing more. After a sign-out it returns true without a message.
   */
  avisarTrasCambio(): (fallo: unknown) => boolean {
    if (this.cambiando) return () => false;
    const mismaPersona = this.personScope.claim();
    const sesion = untracked(this.sesion);
    return (fallo) => {
      if (mismaPersona() && !this.cambiando) return false;
      void this.cambio.then(() => this.avisarEnvioPerdido(sesion, isReplyLost(fallo)));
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
    showBanner(true);
    this.authenticationService.setRepresentacionInProgress();
    const datos = peticion && (await firstValueFrom(peticion, { defaultValue: undefined }).catch(() => null));
    this.cambiando = false;
    // The session was invalid or the request was refused. A central dialog tells the patient, and ends the session.
    if (datos === undefined) return showBanner(false);
    if (datos) {
      const sesion = this.sesion();
      this.deviceCacheService.deleteCachesAndCookies();
      this.sesion.set(sesion);
      mostrar(datos);
    }
    await this.authenticationService.enter('/inicio');
    if (!datos) this.modalDialogService.openDialog(t('No se pudo cambiar de usuario'));
  }

  /** Shows one message for all requests that fail together. A request that may have been done must not be repeated. */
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

/** Nobody can leave a page during a change of person, except to sign out or to answer a professional's call. */
export const sinCambioEnCurso: CanDeactivateFn<unknown> = (_pagina, _ruta, _estado, { url }) =>
  !inject(CambioPacienteService).enCurso() || url.startsWith('/login') || esSala(url);
