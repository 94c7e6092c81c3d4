import type { Service } from '../call';

export const listasEsperaService: Service = {};
