declare global {
  interface Window {
    /** Plays whoever stands at the machine, where the edition runs in one. */
    scriptedTerminal?: ScriptedTerminal;
  }
}

export interface ScriptedTerminal {
  /**
   * Puts a note in, which moves for so many milliseconds. False when it comes out again: then nobody wanted it at that
   * moment.
   */
  insert(value: number, time?: number): Promise<boolean>;
  /** What the hand scanner reads: it types into the focused field, and ends with Enter. */
  scan(text: string): void;
  /** The pictures that were printed since the page began, the latest last. */
  readonly printed: readonly string[];
  readonly drawerOpenings: number;
  /** While a text stands here, the printer fails with it. */
  readonly failures: { printer?: string };
  takeCashBox(): void;
  returnCashBox(): void;
}

/** What the machine keeps: it outlives the page. */
export interface MachineMemory {
  readonly notes: readonly Note[];
  readonly values: Readonly<Record<string, string>>;
  readonly takesNotes: boolean;
}

/** Signed twice, as the host tells of it before and after the operator has booked it. */
export interface Note {
  readonly id: string;
  readonly isBooked: boolean;
  readonly open: { readonly signed_data: string; readonly signature: string };
  readonly booked: { readonly signed_data: string; readonly signature: string };
}

/** By the names of the machines: a private key (PKCS#8, in base64) and the public one in PEM form. */
export type MachineKeys = Readonly<Record<string, { readonly privateKey: string; readonly publicKey: string }>>;
