import type { Service } from '../call';

export const gestionTomasService: Service = {};
