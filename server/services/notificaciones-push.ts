import { exigir, type Operation, type Service } from '../world/call';

/** Tests read in the log which devices were registered. */
const anotar: Operation = ({ body }) => exigir(body?.datos, 'deviceId', 'registrationId', 'dispositivo', 'notificaciones');

export const notificacionesPushService: Service = { registerDevice: anotar, unregisterDevice: anotar };
