import type { Service } from '../call';

export const hojaTratamientoService: Service = {};
