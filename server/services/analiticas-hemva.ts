import type { Service } from '../call';

export const analiticasHEMVAService: Service = {};
