import type { Service } from '../call';

export const datosDemograficosService: Service = {};
