import type { Service } from '../call';

export const copagoService: Service = {};
