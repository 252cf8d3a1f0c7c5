/** How one operator is started. */
export interface SandboxOptions {
  /** 0 takes a free port. */
  readonly port: number;
  readonly seed?: number;
  /** The world's first moment, milliseconds since the epoch. */
  readonly now?: number;
  /** The world's clock runs by itself. */
  readonly moving?: boolean;
  /** The folder of the built app; "dist/app" when missing. */
  readonly app?: string;
}

export interface Sandbox {
  /** "http://localhost:4200", without a "/" at the end. */
  readonly address: string;
  stop(): Promise<void>;
}

export async function startSandbox(_options: SandboxOptions): Promise<Sandbox> {
  throw new Error('not yet');
}
