import type { Service } from '../call';

export const vacunasService: Service = {};
