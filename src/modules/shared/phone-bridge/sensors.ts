/** What a phone keeps a secret for. */
export interface SecretOwner {
  /** The app's name for its secrets. */
  readonly clientId: string;
  readonly username: string;
}

/** The phone's own dialog, which waits for a finger. */
export interface FingerprintPrompt extends SecretOwner {
  readonly title: string;
  readonly message: string;
  readonly hint: string;
  /** The dialog fails after so many fingers that don't fit. */
  readonly maxAttempts: number;
  /** Whether the phone's passcode does, too. */
  readonly isPasscodeAllowed: boolean;
}

/** Encrypts with a key that an Android phone hands out for an enrolled finger only. */
export interface FingerprintPlugin {
  isAvailable(): Promise<{ readonly isAvailable: boolean; readonly hasEnrolledFingerprints: boolean }>;
  /** The token gives the password back on this phone alone. Fails when no finger fits or the user cancels. */
  encrypt(
    prompt: FingerprintPrompt & { readonly password: string },
  ): Promise<{ readonly withFingerprint: boolean; readonly token: string }>;
  decrypt(prompt: FingerprintPrompt & { readonly token: string }): Promise<{ readonly password: string }>;
  /** Afterwards no token of this owner can be decrypted. */
  delete(owner: SecretOwner): Promise<void>;
}

/** The keychain of an iPhone, which releases a secret after Touch ID or Face ID. */
export interface KeychainPlugin {
  /** The name of the sensor, as "touch" or "face"; fails without one. */
  isAvailable(): Promise<string>;
  save(clientId: string, password: string): Promise<void>;
  /** Emits the password. A failure has a `code`. */
  verify(clientId: string, message: string): Promise<string>;
  delete(clientId: string): Promise<void>;
}
