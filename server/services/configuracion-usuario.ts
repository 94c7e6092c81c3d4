import type { Service } from '../call';

export const configuracionUsuarioService: Service = {};
