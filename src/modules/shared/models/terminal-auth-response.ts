/** The point of sale whose device has been let in. */
export interface TerminalAuthResponse {
  readonly name?: string;
  readonly type?: string;
  readonly login?: string;
  readonly hasToken?: boolean;
  readonly location?: {
    readonly id: number;
    readonly name: string;
    readonly address: string;
    readonly agent?: string;
  };
}
