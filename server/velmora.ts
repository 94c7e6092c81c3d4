import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { handle } from './http/http';
import { World, type Options } from './world/world';

/** The simulated health service on a socket. Each test has its own instance, which forgets everything when it stops. */
export class Velmora extends World {
  /** The server closes no idle connection by itself: a request that arrives on one at that moment would get no answer. */
  private readonly server = createServer({ keepAliveTimeout: 600_000 }, (request, response) => void handle(this, request, response));

  /** On a free port when none is given. */
  async listen(port = 0): Promise<this> {
    await new Promise<void>((resolve, reject) => this.server.once('error', reject).listen(port, '127.0.0.1', resolve));
    this.origin = `http://127.0.0.1:${(this.server.address() as AddressInfo).port}`;
    return this;
  }

  stop(): Promise<void> {
    this.server.closeAllConnections();
    return new Promise((resolve) => this.server.close(() => resolve()));
  }
}

export const start = (options: Options = {}) => new Velmora(options).listen();
