import { exigir, type Operation, type Service } from '../world/call';

/** Tests read the registered devices in the log. */
const anotar: Operation = ({ body }) => exigir(body?.datos, 'deviceId', 'registrationId', 'dispositivo', 'notificaciones');

export const notificacionesPushService: Service = { registerDevice: anotar, unregisterDevice: anotar };
