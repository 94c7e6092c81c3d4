import { FingerprintAuthPlugin, FingerprintPlugin } from '../plugins/fingerprint.plugin';
import { TouchIdPlugin } from '../plugins/touch-id.plugin';

/** Both the namespace of the secure storage and the app's name in the phone's key store. */
export const VLM = 'VLM';

/** What a refusal says when the patient has only changed their mind. */
export const CANCELADO = 'cancelled';

/** A way to keep a password behind a finger or a face. What `cerrar` gives goes into the secure storage. */
export interface Cerradura {
  cerrar(kelnu: string, password: string): Promise<string>;
  /** @param leer brings what `cerrar` gave */
  abrir(kelnu: string, leer: () => Promise<string | null>): Promise<string | null>;
  olvidar?(kelnu: string): Promise<void>;
}

/** The phone asks for the finger or the face, and the secure storage holds the password itself. */
const conPregunta = (preguntar: () => Promise<void>): Cerradura => ({
  cerrar: async (_, password) => preguntar().then(() => password),
  abrir: async (_, leer) => preguntar().then(leer),
});

/** Cancelled by the patient, by the phone (a call came in) or by the app; the last is the key chain's word for the first. */
const CANCELADO_IOS = [-2, -4, -9, -128];

export const cerraduraIOS = (mensaje: () => string) =>
  conPregunta(() => TouchIdPlugin.verify(mensaje()).catch((error) => rechazar(error, CANCELADO_IOS.includes(Number(error?.code)))));

export const cerraduraAIO = (titulo: () => string, cancelar: () => string) =>
  conPregunta(() => FingerprintPlugin.show(titulo(), cancelar()).catch((error) => rechazar(error, error?.code === -108)));

/** The phone turns the password into a token that only the finger turns back; the secure storage holds the token. */
export function cerraduraCifrada(idioma: () => string): Cerradura {
  const peticion = (username: string) => ({ clientId: VLM, username, locale: idioma(), disableBackup: true as const });
  const fallo = (error: unknown) => rechazar(error, String(error).includes('FINGERPRINT_CANCELLED'));
  return {
    cerrar: (kelnu, password) => FingerprintAuthPlugin.encrypt({ ...peticion(kelnu), password }).catch(fallo),
    async abrir(kelnu, leer) {
      const token = await leer();
      return token && FingerprintAuthPlugin.decrypt({ ...peticion(kelnu), token }).catch(fallo);
    },
    olvidar: (kelnu) => FingerprintAuthPlugin.delete(VLM, kelnu),
  };
}

function rechazar(error: unknown, cancelado: boolean): never {
  throw cancelado ? CANCELADO : error;
}
