import { exigir, type Operation, type Service } from '../world/call';

/** Remembers whether the patient wants notices. Tests read the registered devices in the log. */
const anotar: Operation = ({ body, sesion: { titular } }) => {
  exigir(body?.datos, 'deviceId', 'registrationId', 'dispositivo', 'notificaciones');
  titular.datos.notificaciones = body.datos.notificaciones;
};

export const notificacionesPushService: Service = { registerDevice: anotar, unregisterDevice: anotar };
