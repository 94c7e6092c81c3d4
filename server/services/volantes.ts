import type { Service } from '../call';

export const volantesService: Service = {};
