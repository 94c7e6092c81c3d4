import type { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { VinculoService } from '@core/device/vinculo.service';
import { ventanas } from '@core/dialogs/ventanas';
import { sePerdio } from '@core/http/respuesta-perdida';
import { GlobalService } from '@core/session/global.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { envio } from '@shared/peticiones/envio';
import { PedirPasswordComponent } from './pedir-password.component';

const COMPROBACION = { titulo: t('Confirmar contraseña'), progreso: t('Comprobando...'), esPaso: true };

const INCORRECTA = t('Password incorrecto. Inténtalo de nuevo');
const SIN_COMPROBAR = t('No se pudo completar la solicitud. Inténtalo más tarde.');

/**
 * Whoever only finds an open session does not know its password, and it stands before all that would give them the account.
 *
 *     private readonly confirmarPassword = confirmarPassword();
 *
 *     const password = await this.confirmarPassword();
 *
 * It is that of whoever signed in, also while they act for somebody. Undefined where the patient called it off, or has read that it
 * is not right.
 */
export function confirmarPassword() {
  const [pacienteService, globalService] = [inject(PacienteService), inject(GlobalService)];
  const [propias, comprobacion] = [ventanas(), envio()];
  const vinculo = inject(VinculoService);
  // The one behind the finger may be an old one: then it is typed.
  let conDedo = true;
  /** Whoever comes in with a finger may have forgotten their password long ago. */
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
  // Whoever presses twice is asked once: the phone's own question covers no button at once.
  let pidiendo = false;
  return async (inputs: Parameters<typeof pedir>[0] = {}): Promise<string | undefined> => {
    if (pidiendo) return undefined;
    pidiendo = true;
    return pedir(inputs).finally(() => (pidiendo = false));
  };
}

/** A password is wrong only where the service says so. */
const esIncorrecta = (error: unknown) => !sePerdio(error) && (error as HttpErrorResponse).status < 500;
