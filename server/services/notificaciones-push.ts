import type { Service } from '../call';

export const notificacionesPushService: Service = {};
