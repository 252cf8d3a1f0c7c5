/** The `config` of the wallet's answer about the game. */
export interface BetOnActionRecord {
  readonly token: string | null;
  readonly base_url: string;
  readonly language: string;
  readonly script_url: string;
}

/** What the game's script needs to start. */
export class BetOnActionConfig {
  constructor(
    /** Null while nobody is signed in. */
    readonly apiToken: string | null,
    readonly url: string,
    readonly lang: string,
    readonly scriptSrc: string,
  ) {}

  static fromJson({ token, base_url, language, script_url }: BetOnActionRecord): BetOnActionConfig {
    return new BetOnActionConfig(token, base_url, language, script_url);
  }
}
