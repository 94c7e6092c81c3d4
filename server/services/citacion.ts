import type { Service } from '../call';

export const citacionService: Service = {};
