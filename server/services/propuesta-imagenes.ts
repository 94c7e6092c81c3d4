import type { Service } from '../call';

export const propuestaImagenesService: Service = {};
