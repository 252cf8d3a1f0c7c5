/** With which parts of the app a page that embeds it does without. It sets the record before the app starts. */
export interface RuntimeSettings {
  /** Matches are shown only while the embedding page reports a signed-in user. */
  readonly matchOfferForLoggedOnly?: boolean;
  readonly disableEcReq?: boolean;
  readonly disableInboxReq?: boolean;
  readonly disableBetValidation?: boolean;
}

declare global {
  interface Window {
    runtimeSettings?: RuntimeSettings;
  }
}

export function getRuntimeSettings(): RuntimeSettings {
  return window.runtimeSettings ?? {};
}
