import type { Service } from '../call';

export const documentosVLMService: Service = {};
