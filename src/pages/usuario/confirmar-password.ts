import type { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { VinculoService } from '@core/device/vinculo.service';
import { ventanas } from '@core/dialogs/ventanas';
import { isReplyLost } from '@core/http/lost-reply';
import { GlobalService } from '@core/session/global.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { envio } from '@shared/peticiones/envio';
import { PedirPasswordComponent } from './pedir-password.component';

const COMPROBACION = { titulo: t('Confirmar contraseña'), progreso: t('Comprobando...'), esPaso: true };

const INCORRECTA = t('Password incorrecto. Inténtalo de nuevo');
const SIN_COMPROBAR = t('No se pudo completar la solicitud. Inténtalo más tarde.');

/**
 * Asks for the password before a change that could give somebody else the account: a person who only finds an open session
 * does not know it.
 *
 *     private readonly confirmarPassword = confirmarPassword();
 *
 *     const password = await this.confirmarPassword();
 *
 * The password is always that of the signed-in person, also while they act for somebody else. Undefined when the patient has
 * cancelled, or has read that the password is wrong.
 */
export function confirmarPassword() {
  const [pacienteService, globalService] = [inject(PacienteService), inject(GlobalService)];
  const [propias, comprobacion] = [ventanas(), envio()];
  const vinculo = inject(VinculoService);
  // The password behind the fingerprint may be an old one. The patient then types it.
  let conDedo = true;
  /** A patient who always signs in with a fingerprint may have forgotten the password long ago. */
  const delDedo = async (titular: string): Promise<string | null> =>
    conDedo && vinculo.recordado(titular)?.touchFaceId && (await vinculo.sensor()) ? vinculo.leer(titular) : null;
  const pedir = async (inputs: { explicacion?: string; accion?: string }): Promise<string | undefined> => {
    const { kelnu, datosRepresentante } = globalService.globalData();
    const titular = datosRepresentante?.kelnu ?? kelnu ?? '';
    const guardada = await delDedo(titular);
    const password = guardada ?? (await propias.abrir(PedirPasswordComponent, { title: COMPROBACION.titulo, showCloseButton: false, inputs }));
    if (password === undefined) return undefined;
    const fallo = (error: unknown) => {
      if (guardada && esIncorrecta(error)) conDedo = false;
      else void comprobacion.avisar(esIncorrecta(error) ? INCORRECTA : SIN_COMPROBAR);
    };
    if (await comprobacion.enviar(pacienteService.verify(titular, password), { ...COMPROBACION, fallo })) return password;
    return guardada && !conDedo ? pedir(inputs) : undefined;
  };
  // A double press must ask only once: the phone's own question does not cover the button at once.
  let pidiendo = false;
  return async (inputs: Parameters<typeof pedir>[0] = {}): Promise<string | undefined> => {
    if (pidiendo) return undefined;
    pidiendo = true;
    return pedir(inputs).finally(() => (pidiendo = false));
  };
}

/** The password counts as wrong only if the service says so. */
const esIncorrecta = (error: unknown) => !isReplyLost(error) && (error as HttpErrorResponse).status < 500;
