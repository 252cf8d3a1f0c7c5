import { AddressInfo } from 'node:net';
import { WorldStart } from './living-world';
import { Operator } from './operator';
import { createServer } from './server';

/** How one operator is started. */
export interface SandboxOptions extends WorldStart {
  /** 0 takes a free port. */
  readonly port: number;
  /** The folder of the built app, "dist/app" when missing; or the address of a build that follows each change. */
  readonly app?: string;
}

export interface Sandbox {
  /** "http://localhost:4200", without a "/" at the end. */
  readonly address: string;
  /** Requests below "/op/" that no service knows, as "GET /op/…", since the start. */
  readonly unknownRequests: readonly string[];
  stop(): Promise<void>;
}

/** Starts one operator, which only this machine can reach. */
export async function startSandbox(options: SandboxOptions): Promise<Sandbox> {
  const { port: wantedPort, app = 'dist/app', ...world } = options;
  const operator = new Operator(world);
  const server = await createServer(operator, app);
  server.addHook('onClose', async () => operator.offer.stop());
  try {
    await server.listen({ host: 'localhost', port: wantedPort });
  } catch (error) {
    await server.close();
    throw isPortTaken(error)
      ? new Error(`Port ${wantedPort} is taken: another program listens there. Stop it and start again.`)
      : error;
  }
  const { port } = server.server.address() as AddressInfo;
  return {
    address: `http://localhost:${port}`,
    unknownRequests: operator.unknownRequests,
    stop: () => server.close(),
  };
}

function isPortTaken(error: unknown): boolean {
  return error instanceof Error && 'code' in error && error.code === 'EADDRINUSE';
}
