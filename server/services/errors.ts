import { abierta, type Service } from '../world/call';

/** Receives the app's error reports. They stay in the log of requests, and fail a test that does not expect one. */
export const errorService: Service = { setError: abierta(() => null) };
