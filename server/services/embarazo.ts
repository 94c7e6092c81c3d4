import type { Service } from '../call';

export const embarazoService: Service = {};
