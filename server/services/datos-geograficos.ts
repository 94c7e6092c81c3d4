import type { Service } from '../call';

export const datosGeograficosService: Service = {};
