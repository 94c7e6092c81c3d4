import type { Service } from '../call';

export const informesWebService: Service = {};
