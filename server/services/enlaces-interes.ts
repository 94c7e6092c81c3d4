import type { Service } from '../call';

export const enlacesInteresService: Service = {};
