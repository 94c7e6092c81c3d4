import { FingerprintAuthPlugin, FingerprintPlugin } from '../plugins/fingerprint.plugin';
import { TouchIdPlugin } from '../plugins/touch-id.plugin';

/** Both the namespace of the secure storage and the app's name in the phone's key store. */
export const VLM = 'VLM';

/** The error when the phone still has the password: the patient has changed their mind, or the phone does not recognise a wet finger. */
export const CANCELADO = 'cancelled';

/** A way to keep a password behind a finger or a face. The secure storage keeps the text that `cerrar` returns. */
export interface Cerradura {
  cerrar(kelnu: string, password: string): Promise<string>;
  /** @param leer reads the text that `cerrar` returned */
  abrir(kelnu: string, leer: () => Promise<string | null>): Promise<string | null>;
  olvidar?(kelnu: string): Promise<void>;
}

/**
 * The phone asks for the finger or the face. The secure storage holds the password itself, so a refusal never means that the
 * password is gone.
 */
const conPregunta = (preguntar: () => Promise<void>): Cerradura => ({
  cerrar: async (_, password) => preguntar().then(() => password),
  abrir: async (_, leer) =>
    preguntar()
      .catch(() => Promise.reject(CANCELADO))
      .then(leer),
});

export const cerraduraIOS = (mensaje: () => string) => conPregunta(() => TouchIdPlugin.verify(mensaje()));

export const cerraduraAIO = (titulo: () => string, cancelar: () => string) => conPregunta(() => FingerprintPlugin.show(titulo(), cancelar()));

/** The phone turns the password into a token, and needs the finger to turn it back. The secure storage holds the token. */
export function cerraduraCifrada(idioma: () => string): Cerradura {
  const peticion = (username: string) => ({ clientId: VLM, username, locale: idioma(), disableBackup: true as const });
  // FINGERPRINT_ERROR comes after too many tries, or when nobody has touched the sensor. Every other error means that the
  // phone's key is gone.
  const fallo = (error: unknown) => Promise.reject(/FINGERPRINT_(CANCELLED|ERROR)/.test(String(error)) ? CANCELADO : error);
  return {
    cerrar: (kelnu, password) => FingerprintAuthPlugin.encrypt({ ...peticion(kelnu), password }),
    async abrir(kelnu, leer) {
      const token = await leer();
      return token && FingerprintAuthPlugin.decrypt({ ...peticion(kelnu), token }).catch(fallo);
    },
    olvidar: (kelnu) => FingerprintAuthPlugin.delete(VLM, kelnu),
  };
}
