import type { Service } from '../call';

export const documentosEnlacesService: Service = {};
