import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { VinculoService } from '@core/device/vinculo.service';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { envio } from '@shared/peticiones/envio';
import { PedirPasswordComponent } from './pedir-password.component';

const COMPROBACION = { titulo: t('Confirmar contraseña'), progreso: t('Comprobando...'), esPaso: true };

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
  // The one behind the finger may be an old one: then the next is typed.
  let conDedo = true;
  const fallo = (error: unknown) => {
    conDedo = false;
    void comprobacion.avisar(motivo(error));
  };
  /** Whoever comes in with a finger may have forgotten their password long ago. */
  const delDedo = async (titular: string): Promise<string | undefined> => {
    if (!conDedo || !vinculo.recordado(titular)?.touchFaceId || !(await vinculo.sensor())) return undefined;
    const abierto = await vinculo.abrir(titular);
    return typeof abierto === 'object' ? abierto.password : undefined;
  };
  const pedir = async (inputs: { explicacion?: string; accion?: string }): Promise<string | undefined> => {
    const { kelnu, datosRepresentante } = globalService.globalData();
    const titular = datosRepresentante?.kelnu ?? kelnu ?? '';
    const password =
      (await delDedo(titular)) ?? (await propias.abrir(PedirPasswordComponent, { title: COMPROBACION.titulo, showCloseButton: false, inputs }));
    if (password === undefined) return undefined;
    const peticion = pacienteService.verify(titular, password);
    return (await comprobacion.enviar(peticion, { ...COMPROBACION, fallo })) ? password : undefined;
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
const motivo = (error: unknown) =>
  error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500
    ? t('Password incorrecto. Inténtalo de nuevo')
    : t('No se pudo completar la solicitud. Inténtalo más tarde.');
