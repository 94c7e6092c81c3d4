import type { Service } from '../call';

export const eventosService: Service = {};
