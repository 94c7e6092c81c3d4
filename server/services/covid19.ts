import type { Service } from '../call';

export const covid19Service: Service = {};
