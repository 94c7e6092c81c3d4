import type { Service } from '../call';

export const reclamacionesService: Service = {};
