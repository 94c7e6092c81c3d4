import type { Service } from '../call';

export const informesService: Service = {};
