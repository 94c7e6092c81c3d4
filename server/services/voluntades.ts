import type { Service } from '../call';

export const voluntadesService: Service = {};
