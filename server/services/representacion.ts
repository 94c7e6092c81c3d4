import type { Service } from '../call';

export const representacionService: Service = {};
