import type { Service } from '../call';

export const buzonAvisosService: Service = {};
