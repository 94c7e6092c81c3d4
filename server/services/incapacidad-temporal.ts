import type { Service } from '../call';

export const incapacidadTemporalService: Service = {};
