// Starts the operator of the checkout in the working folder, in a world that stands still: operator.ts NOW
import { join } from 'node:path';

const { startSandbox } = (await import(join(process.cwd(), 'sandbox/start-sandbox.ts'))) as {
  startSandbox(options: object): Promise<{ readonly address: string }>;
};
const { address } = await startSandbox({ port: 0, now: Number(process.argv[2]) });
console.log(address);
