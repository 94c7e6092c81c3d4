import type { Service } from '../call';

export const centrosSanitariosService: Service = {};
