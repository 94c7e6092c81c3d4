/*
 * Puts together the operations about Covid-19 and decides who may call each one. Those on tests
 * and certificates are wrapped in a check of the credential, those on outbreaks are passed on as
 * they are, and the ones for contacts and phone codes are marked with abierta.
 */
import { CredencialAcceso } from '@core/config/app-constants';
import { abierta, exigir, Refusal, type Call, type Service } from '../world/call';
import { operacionesBrotes } from '../covid/brotes';
import { operacionesCertificados } from '../covid/certificados';
import { operacionesPruebas } from '../covid/pruebas';

/** A sign-in with code and birth date is not enough to read a result or a certificate. */
const conCredencialCompleta = (operaciones: Service): Service =>
  Object.fromEntries(
    Object.entries(operaciones).map(([nombre, operacion]) => [
      nombre,
      (call: Call) => {
        // Checked at each call and not when the service is built, since the answer depends on the
        // session.
        if (call.sesion.titular.datos.credencialAcceso === CredencialAcceso.kelnuFechaOEquivalente) throw new Refusal(403, 'Prohibido');
        return operacion(call);
      },
    ]),
  );

export const covid19Service: Service = {
  ...operacionesBrotes,
  ...conCredencialCompleta({ ...operacionesPruebas, ...operacionesCertificados }),

  setContacto: abierta(({ body }) => exigir(body, 'contacto')),
  setContactoEstrechoCovidRadar: abierta(({ body }) => exigir(body, 'contacto')),
  setTelefono: abierta(({ body }) => {
    exigir(body, 'datos');
    // Shows the last three digits: 600123456 becomes ******456.
    return { Resultado: 1, TiempoCaducidadRestante: 600, TelefonoCifrado: '******' + String(body.datos.telefono).slice(-3) };
  }),
  setCodigo: abierta(({ body }) => {
    exigir(body, 'datos');
    // Any six digits give 1, and anything else, such as 12345, gives 0.
    return { Resultado: Number(/^\d{6}$/.test(body.datos.codigo)), TiempoCaducidadRestante: null, TelefonoCifrado: '' };
  }),
  getConfiguracion: abierta(() => ({})),
};
