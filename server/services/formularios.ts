import type { Service } from '../call';

export const formulariosService: Service = {};
