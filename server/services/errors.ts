import { abierta, type Service } from '../world/call';

/** Reports of the app about itself. They stand in the log of requests; a test that does not expect one fails. */
export const errorService: Service = { setError: abierta(() => null) };
