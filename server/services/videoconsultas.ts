import type { Service } from '../call';

export const videoconsultasService: Service = {};
