import type { Service } from '../call';
import { errorService } from './errors';
import { loginService } from './login';

/** Every service of the health service, by the name in its address. */
export const services: Readonly<Record<string, Service>> = {
  'ErrorService.svc': errorService,
  'LoginService.svc': loginService,
};
